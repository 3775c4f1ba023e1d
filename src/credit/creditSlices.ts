import { getTheme, i18n } from '@/foundation';
import type { PieSlice } from '@/kit/charts/slices';
import type { CompanyCreditInfo } from '@/services';

/** The two parts of a month's credit. */
export type CreditPart = 'cashOutDone' | 'available';

const smallShare = 0.05;

/** A part that would hardly be seen is drawn larger. */
const drawnSize = (amount: number, total: number) =>
  amount > 0 && amount / total < smallShare ? total * smallShare + amount / 2 : amount;

/** What was used, and what is left. */
export function creditSlices({
  cashOutDoneAmount,
  availableAmount,
  cashOutLimitAmount = 0,
}: CompanyCreditInfo): PieSlice[] {
  const { orange, splash } = getTheme().background;
  const slice = (label: CreditPart, name: string, amount: number, color: string): PieSlice => ({
    label,
    name,
    color,
    mainValue: amount,
    value: cashOutLimitAmount > 0 ? drawnSize(amount, cashOutLimitAmount) : amount,
  });
  return [
    slice('cashOutDone', i18n.credit.cashedOutCredit, cashOutDoneAmount, orange),
    slice('available', i18n.credit.creditRemaining, availableAmount, splash),
  ];
}
