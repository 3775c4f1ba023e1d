import { StringUtils, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import type { ContactInfo } from '@/model/Contacts';
import { System } from '@/model/System';

/** Why a transfer can't go on yet, as a sentence for the person. */
export function transferProblem(destination: ContactInfo | null, { value }: Amount) {
  const { destinationRequired, amountRequired } = i18n.transferScreen;
  if (!destination) return destinationRequired;
  return value ? tooMuch(value) : amountRequired;
}

/** The message for an amount above the most that can be sent at once. */
export function tooMuch(amount: number) {
  const maximum = System.getInstance().properties?.transferConfigsDto?.rtgsMaxAmount;
  if (!maximum || amount <= maximum) return undefined;
  return StringUtils.replacePlaceholders(i18n.transferScreen.maxAmountRequired, StringUtils.formatAmount(maximum));
}
