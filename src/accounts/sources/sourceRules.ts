import { StringUtils, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { SourceOperation } from '@/model/Enumerations';
import { searchable } from '@/model/searchable';

/** Who opens the source chooser. A transfer gives none of these. */
export type SourceScreenOrigin =
  | 'billScreen'
  | 'fromGroupBills'
  | 'autoPayment'
  | 'WalletScreen'
  | 'RechargeScreen'
  // These name an account and pay nothing now.
  | 'transferModal'
  | 'InfoManagementScreen'
  | 'CreditScreen';

/** The account behind an own deposit or card. */
type Numbers = Pick<MyselfContactInfo, 'depositNumber' | 'iban'>;

/** What decides which of the own sources are offered, and which of them can be chosen. */
export interface SourceRequest {
  from?: SourceScreenOrigin;
  /** What the server is told that the source is for. For "CREDIT_WITHDRAW" it is a deposit that receives money. */
  operation?: SourceOperation;
  /** Only banks that hold more than this are offered. */
  amount?: Amount | null;
  /** The account that receives the money. It isn't offered as a source too. */
  destination?: (ContactInfo & Numbers) | null;
  /** The bank that is shown first. For cash from a credit line it is the only one. */
  selectedBank?: number;
  /** Shows the deposits that are switched off too, in a section of their own. */
  hasDisabledDeposits?: boolean;
}

type Origin = Pick<SourceRequest, 'from'>;

/** All accounts at all added banks are offered, also those that can't pay now. */
export const isAccountsView = ({ from }: Origin) =>
  from === 'transferModal' || from === 'InfoManagementScreen' || from === 'CreditScreen';

const paysBills = ({ from }: Origin) => from === 'billScreen' || from === 'fromGroupBills';

export const isForBills = (origin: Origin) => paysBills(origin) || origin.from === 'autoPayment';

/** The banks with something to pay from, in the store's order. */
export function offeredBanks({ from, operation, amount, selectedBank }: SourceRequest) {
  const usable = isAccountsView({ from }) ? {} : { refreshTokenIsValid: true, hasError: false };
  return Banks.getBanks({ added: true, ...usable }).filter((bank) => {
    if (operation === 'CREDIT_WITHDRAW') return bank.id === selectedBank;
    return !amount || bank.balances.withdrawalBalance > amount.value;
  });
}

const plain = (text = '') => StringUtils.removeDelimitersOfString(text);

const numbersOf = ({ value, depositNumber, iban }: ContactInfo & Numbers) =>
  [value, depositNumber, iban].map(plain).filter(Boolean);

/** A bank's records that can be chosen, of those that the search text finds. */
export function sourcesOf(
  records: MyselfContactInfo[],
  search: string,
  { from, operation, destination, hasDisabledDeposits }: SourceRequest,
) {
  const receiver = destination ? numbersOf(destination) : [];
  const isAnyOffered = isAccountsView({ from });
  const found = records.filter((record) => {
    // The receiver may be known by another of its numbers than the record.
    if (numbersOf(record).some((number) => receiver.includes(number))) return false;
    return !search || plain(record.value).includes(plain(search)) || searchable(record.title).includes(search);
  });
  const deposits = found.filter(
    ({ type, withdrawType }) => type === 'DEPOSIT' && (isAnyOffered || withdrawType === 'BE_TANHAYEE'),
  );
  const hasCards = operation !== 'CREDIT_WITHDRAW';
  return {
    cards: hasCards ? found.filter(({ type, balances }) => type === 'CARD' && (isAnyOffered || balances)) : [],
    deposits: deposits.filter(({ enabled, balances }) => enabled !== false && (isAnyOffered || balances)),
    disabledDeposits: hasDisabledDeposits ? deposits.filter(({ enabled }) => enabled === false) : [],
  };
}

/** Why a source can't be chosen, in the words for the person. */
export function problemWith({ balances }: MyselfContactInfo, { from, amount }: SourceRequest) {
  if (!amount) return undefined;
  if (paysBills({ from })) {
    return balances && balances.withdrawalBalance > amount.value
      ? undefined
      : i18n.exceptions.InsufficientFundException;
  }
  // Only bills and transfers are held against the balance here, and one that isn't known is left to the server.
  if (from || balances?.withdrawalBalance === undefined || balances.withdrawalBalance >= amount.value) return undefined;
  return i18n.transferScreen.noEnoughBalance;
}
