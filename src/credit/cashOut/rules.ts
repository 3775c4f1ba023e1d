import { StringUtils, i18n } from '@/foundation';
import type { CompanyCreditInfo } from '@/services';

/** Why no cash can be taken out at present, in the words for the person. */
export function cashOutProblem({
  cashOutLimitCount,
  cashOutDoneCount,
  availableWithdrawAmount,
}: Partial<CompanyCreditInfo>) {
  const { MonthlyCashOutCountExceededException, creditAmountIsZero } = i18n.exceptions;
  const hasLimit = typeof cashOutLimitCount === 'number';
  if (hasLimit && (cashOutDoneCount ?? 0) >= cashOutLimitCount) return MonthlyCashOutCountExceededException;
  return availableWithdrawAmount ? undefined : creditAmountIsZero;
}

/** Why this amount can't be taken out on this day of the Jalali month, in the words for the person. */
export function amountProblem(
  amount: number,
  day: number,
  {
    minimumWithdrawalAmount,
    availableWithdrawAmount = 0,
    withdrawStartDayOfMonth,
    withdrawEndDayOfMonth,
  }: Partial<CompanyCreditInfo>,
) {
  const { amountRequired, lessThanMinimumAmount, invalidWithdrawDuration, moreThanMaximumAmount } = i18n.credit;
  if (!amount) return amountRequired;
  if (amount < (minimumWithdrawalAmount ?? 0)) return lessThanMinimumAmount;
  const first = withdrawStartDayOfMonth ?? 1;
  const last = withdrawEndDayOfMonth ?? 31;
  if (day < first || day > last) {
    // The text has the same placeholder twice.
    return StringUtils.replacePlaceholders(StringUtils.replacePlaceholders(invalidWithdrawDuration, first), last);
  }
  return amount > availableWithdrawAmount ? moreThanMaximumAmount : undefined;
}
