import { Language, StringUtils, i18n, rials } from '@/foundation';
import type { SavedBill } from '../SavedBill';

/**
 * What pays a bill automatically and up to which amount: "From Saman, up to 500,000 Rial". Once the bank of the source is no
 * longer added nothing pays the bill, and the person has to choose another source.
 */
export function autoPaymentText({ source, autoPaymentMaxAmount }: SavedBill) {
  const { autoPaymentFrom, autoPaymentUpTo, depositIsRequired } = i18n.bill;
  if (!source) return depositIsRequired;
  return [
    StringUtils.replacePlaceholders(autoPaymentFrom, source.bank?.name || source.value),
    ...(autoPaymentMaxAmount ? [StringUtils.replacePlaceholders(autoPaymentUpTo, rials(autoPaymentMaxAmount))] : []),
  ].join(Language.isEnglish ? ', ' : '، ');
}
