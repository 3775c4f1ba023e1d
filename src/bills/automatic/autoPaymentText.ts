import { Language, StringUtils, i18n, rials } from '@/foundation';
import type { SavedBill } from '../SavedBill';

/** What pays a bill automatically and up to which amount, as far as that is known: "From Saman, up to 500,000 Rial". */
export function autoPaymentText({ source, autoPaymentMaxAmount }: SavedBill) {
  const { autoPaymentFrom, autoPaymentUpTo } = i18n.bill;
  return [
    ...(source ? [StringUtils.replacePlaceholders(autoPaymentFrom, source.bank?.name || source.value)] : []),
    ...(autoPaymentMaxAmount ? [StringUtils.replacePlaceholders(autoPaymentUpTo, rials(autoPaymentMaxAmount))] : []),
  ].join(Language.isEnglish ? ', ' : '، ');
}
