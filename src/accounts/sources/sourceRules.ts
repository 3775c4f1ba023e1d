import { StringUtils, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { SourceOperation } from '@/model/Enumerations';
import { searchable } from '@/model/searchable';

/** The account behind an own deposit or card. */
type Numbers = Pick<MyselfContactInfo, 'depositNumber' | 'iban'>;

/** What decides which of the own sources are offered, and which of them can be chosen. */
export interface SourceRequest {
  /** What the server is told that the source is for. */
  operation?: SourceOperation;
  /** Only banks that hold more than this are offered. */
  amount?: Amount | null;
  /** What the chosen source itself has to hold. Without it, every source can be chosen. */
  balanceMustBe?: 'atLeastAmount' | 'moreThanAmount';
  /** The account that receives the money. It isn't offered as a source too. */
  destination?: (ContactInfo & Numbers) | null;
  /** The bank that is shown first. */
  selectedBank?: number;
  /** Offers the deposits of `selectedBank` alone, whatever they hold: one of them is to receive money. */
  isDestination?: boolean;
  /** All accounts are shown, also those that can't pay. */
  isAccountsView?: boolean;
}

/** The banks with something to pay from, in the store's order. */
export function offeredBanks({ amount, selectedBank, isDestination, isAccountsView }: SourceRequest) {
  const usable = isAccountsView ? {} : { refreshTokenIsValid: true, hasError: false };
  return Banks.getBanks({ added: true, ...usable }).filter((bank) => {
    if (isDestination) return bank.id === selectedBank;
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
  { destination, isDestination, isAccountsView = false }: SourceRequest,
) {
  const receiver = destination ? numbersOf(destination) : [];
  const found = records.filter((record) => {
    // The receiver may be known by another of its numbers than the record.
    if (numbersOf(record).some((number) => receiver.includes(number))) return false;
    return !search || plain(record.value).includes(plain(search)) || searchable(record.title).includes(search);
  });
  const deposits = found.filter(
    ({ type, withdrawType }) => type === 'DEPOSIT' && (isAccountsView || withdrawType === 'BE_TANHAYEE'),
  );
  return {
    cards: isDestination ? [] : found.filter(({ type, balances }) => type === 'CARD' && (isAccountsView || balances)),
    deposits: deposits.filter(({ enabled, balances }) => (enabled ?? true) && (isAccountsView || balances)),
    disabledDeposits: deposits.filter(({ enabled }) => enabled === false),
  };
}

/** Why a source can't be chosen, in the words for the person. */
export function problemWith({ balances }: MyselfContactInfo, { amount, balanceMustBe }: SourceRequest) {
  if (!amount || !balanceMustBe) return undefined;
  if (balanceMustBe === 'moreThanAmount') {
    return balances && balances.withdrawalBalance > amount.value
      ? undefined
      : i18n.exceptions.InsufficientFundException;
  }
  // A balance that isn't known is left to the server.
  return !balances || balances.withdrawalBalance >= amount.value ? undefined : i18n.transferScreen.noEnoughBalance;
}
