import { StringUtils, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { System } from '@/model/System';

/** Why an amount can't be sent, in the words for the person. */
export function amountProblem({ value }: Amount, missing: string = i18n.transferScreen.amountRequired) {
  if (!value) return missing;
  const maximum = System.getInstance().properties?.transferConfigsDto?.rtgsMaxAmount;
  if (!maximum || value <= maximum) return undefined;
  return StringUtils.replacePlaceholders(i18n.transferScreen.maxAmountRequired, StringUtils.formatAmount(maximum));
}
