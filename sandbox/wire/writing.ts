import { Random } from '../country/Random';

/** Fields that a bank may know nothing about. */
const optional = new Set(
  `address appliedDaysCount authorizationMethod availableAmount bank cardActions cashOutDoneAmount
  cashOutLimitAmount cashOutLimitCount categoryDetails clientTitle commissionAmount companyName
  createdDate darkLogo darkProfileColor depositGroupType depositNumberFormat description
  destinationBank destinationOwnerName deviceModel encodedReceiptPhoto estimatedSettlementDate
  expirationDate expireDate failureReason firstname formerMembers from iban info initialCredit
  lastLoginTime lastname lastStatusChange logo logoCode minimumWithdrawalAmount monthlyRawCredit
  nickname platformOS postalCode profileColor provider referenceCif referenceCustomerCif referenceCustomerName
  referenceId referralCode statementDetailDto statementType ticketLength to totalExpensesOfGroup
  trackingNumber transferDestinationType transferSourceType unit withdrawCommissionPercent`.split(/\s+/),
);

/** Fields with a code, of which a newer server can know more than the app. */
const codes = new Set(
  `actionType category creditType depositGroupType logoCode platformOS provider role sourceOrDestinationType sourceType
  statementType status swiftCode transferDestinationType transferSourceType transferType transactionType`.split(/\s+/),
);

/** Figures that can come as texts. */
const figures = new Set(['percentage', 'normal', 'amazing']);
const asTexts = (value: unknown) => (Array.isArray(value) ? value.map(String) : String(value));

const ways = ['null', 'absent', 'number', 'code'] as const;

/** Sums of a group that can be missing if they are 0. */
const sums = new Set(
  'balancedDebt currentMemberExpenseShareAmount currentMemberTotalExpensesAmount totalAmountOfExpenses'.split(' '),
);

const isEmpty = (value: unknown) => value === undefined || value === '' || (Array.isArray(value) && !value.length);

/**
 * Writes an answer as another server might. The seed decides for each field what that server does: it writes null for what
 * is empty, leaves it out, writes texts of digits as numbers, or has codes of its own and figures as texts. Four seeds in a
 * row cover all of these for each field. 0 writes as usual.
 */
export function written(answer: object, seed: number) {
  if (!seed) return JSON.stringify(answer);
  const wayOf = (name: string) => ways[(new Random(name).whole(0, 3) + seed) % ways.length]!;
  const random = new Random(String(seed));
  const text = JSON.stringify({ ...answer, addedLater: 1 }, (name, value: unknown) => {
    if (!name || /^\d+$/.test(name)) return value;
    const way = wayOf(name);
    const isMissing = isEmpty(value) || (value === 0 && sums.has(name)) || (optional.has(name) && random.whole(0, 1));
    if (isMissing && way === 'null') return null;
    if (isMissing && way === 'absent') return undefined;
    if (way === 'code' && figures.has(name)) return asTexts(value);
    return way === 'code' && codes.has(name) && random.whole(0, 1) ? 'NEW_ONE' : value;
  });
  return text.replace(/"(\w+)":"([1-9]\d*)"/g, (field, name: string, digits: string) =>
    wayOf(name) === 'number' ? `"${name}":${digits}` : field,
  );
}
