import { StringUtils, i18n } from '@/foundation';
import { type MobileProvider, Services } from '@/services';

export interface SuggestedAmounts {
  minimumAmount: number | undefined;
  /** The kinds of top-ups, by the server's names and in its order. */
  kinds: { key: string; amounts: number[] }[];
}

export async function askForAmounts(provider: MobileProvider | undefined): Promise<SuggestedAmounts> {
  const { minimumAmount, ...lists } = await Services.recharge.mobileSuggestedAmounts({ provider });
  return {
    minimumAmount,
    // Other fields can stand beside the lists.
    kinds: Object.entries(lists).flatMap(([key, amounts]) =>
      Array.isArray(amounts) ? [{ key, amounts: amounts.map(Number).filter((amount) => amount > 0) }] : [],
    ),
  };
}

/** What the person calls a kind of top-up. */
export const kindText = (key: string) =>
  (i18n.recharge.mobileSuggestedType as Partial<Record<string, string>>)[key] ?? i18n.general.other;

/** Why an operator doesn't sell this amount, in the words for the person. */
export function amountProblem(amount: number, provider: MobileProvider | undefined, minimum = 0) {
  const { rechargeAmountMultiple, minimumRechargeAmount } = i18n.recharge.validation;
  if (provider === 'MCI' && amount % 1000) return rechargeAmountMultiple;
  return amount < minimum
    ? StringUtils.replacePlaceholders(minimumRechargeAmount, StringUtils.formatAmount(minimum))
    : undefined;
}
