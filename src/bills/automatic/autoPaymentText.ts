import { StringUtils, i18n, listed, rials } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { SavedBill } from '../SavedBill';

/**
 * What pays a bill automatically and up to which amount: "From Saman, up to 500,000 Rial". If nothing does, though it is
 * switched on, the reason as a warning.
 */
export function autoPaymentText({ source, autoPaymentMaxAmount }: SavedBill): { text: string; isWarning?: boolean } {
  const { autoPaymentFrom, autoPaymentUpTo, autoPaymentBankRevoked, depositIsRequired } = i18n.bill;
  // The bank of the source is no longer added, and the person has to choose another source.
  if (!source) return { text: depositIsRequired, isWarning: true };
  const bank = Banks.find(source.bank?.id);
  if (bank && !bank.isConnected) {
    return { text: StringUtils.replacePlaceholders(autoPaymentBankRevoked, bank.name), isWarning: true };
  }
  const parts = [
    StringUtils.replacePlaceholders(autoPaymentFrom, source.bank?.name || source.value),
    ...(autoPaymentMaxAmount ? [StringUtils.replacePlaceholders(autoPaymentUpTo, rials(autoPaymentMaxAmount))] : []),
  ];
  return { text: listed(parts) };
}
