import { StringUtils } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { SourceOperation } from '@/model/Enumerations';
import { searchable } from '@/model/searchable';

/** The account behind an own deposit or card. */
type Numbers = Pick<MyselfContactInfo, 'depositNumber' | 'iban'>;

/** What decides which of the own sources are offered. */
export interface SourceRequest {
  operation?: SourceOperation;
  amount?: Amount | null;
  destination?: (ContactInfo & Numbers) | null;
  /** The one bank that is offered for "CREDIT_WITHDRAW"; else the one that is shown first. */
  selectedBank?: number;
  /** All accounts are shown, also those that can't pay. */
  isAccountsView?: boolean;
}

/** The banks with something to pay from, in the store's order. */
export function offeredBanks({ operation, amount, selectedBank, isAccountsView }: SourceRequest) {
  const usable = isAccountsView ? {} : { refreshTokenIsValid: true, hasError: false };
  return Banks.getBanks({ added: true, ...usable }).filter((bank) => {
    if (!amount) return true;
    if (operation === 'CREDIT_WITHDRAW') return bank.id === selectedBank;
    return bank.balances.withdrawalBalance > Number(amount.value);
  });
}

const plain = (text = '') => StringUtils.removeDelimitersOfString(text);

const numbersOf = ({ value, depositNumber, iban }: ContactInfo & Numbers) =>
  [value, depositNumber, iban].map(plain).filter(Boolean);

/** A bank's records that can be chosen, of those that the search text finds. */
export function sourcesOf(
  records: MyselfContactInfo[],
  search: string,
  { operation, destination, isAccountsView = false }: SourceRequest,
) {
  const receiver = destination?.value ? numbersOf(destination) : [];
  const found = records.filter((record) => {
    // Nobody pays an account from itself, by whichever of its numbers it is called.
    const isOther = receiver.length && record.value && !numbersOf(record).some((own) => receiver.includes(own));
    if (operation === 'TRANSFER' && !isOther) return false;
    return !search || plain(record.value).includes(plain(search)) || searchable(record.title).includes(search);
  });
  const deposits = found.filter(
    ({ type, withdrawType }) => type === 'DEPOSIT' && (isAccountsView || withdrawType === 'BE_TANHAYEE'),
  );
  return {
    cards: found.filter(({ type, balances }) => type === 'CARD' && (isAccountsView || balances)),
    deposits: deposits.filter(({ enabled, balances }) => (enabled ?? true) && (isAccountsView || balances)),
    disabledDeposits: deposits.filter(({ enabled }) => !enabled),
  };
}

/** Whether a transfer of the amount can come from the source; one whose balance isn't known is left to the server. */
export const coversAmount = ({ balances }: MyselfContactInfo, amount?: Amount | null) =>
  !amount || !balances || balances.withdrawalBalance >= Number(amount.value);

/** Deposits by owner; owners with a customer number come first, in its order, as an object keeps whole numbers. */
export function byOwner(records: MyselfContactInfo[]) {
  const owners: Record<string, MyselfContactInfo[]> = {};
  for (const record of records) (owners[record.referenceCif ?? ''] ??= []).push(record);
  return Object.values(owners);
}

/** Owners are told apart only where that makes the list shorter. */
export const needsGroups = (owners: MyselfContactInfo[][]) =>
  owners.length > 1 && owners.some((records) => records.length > 1);
