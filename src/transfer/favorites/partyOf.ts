/*
 * Turns an account of a saved transfer into a `ContactInfo`, finding the bank from the number of a
 * card or an IBAN and from `bankId` for a deposit.
 */
import { Banks } from '@/model/Banks';
import { ContactInfo } from '@/model/Contacts';
import type { FavoriteDestination } from '@/services';

/** One side of a saved transfer, as the other screens know accounts. */
export function partyOf({ type, pan, depositNumber, iban, bankId }: FavoriteDestination) {
  // A missing number becomes an empty value.
  const banks = Banks.getInstance();
  if (type === 'CARD') return new ContactInfo({ type, value: pan ?? '', bank: banks.getBankByPan(pan) ?? undefined });
  if (type === 'IBAN') return new ContactInfo({ type, value: iban ?? '', bank: banks.getBankByIban(iban ?? '') });
  return new ContactInfo({ type, value: depositNumber ?? '', bank: banks.getBankById(bankId) });
}
