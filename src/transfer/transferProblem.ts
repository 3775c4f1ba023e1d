import { StringUtils, i18n } from '@/foundation';
import type { Amount } from '@/kit/Amount';
import type { ContactInfo } from '@/model/Contacts';

/** What is still wrong with a transfer, as a sentence for the person; nothing once it can go on. */
export function transferProblem(destination: ContactInfo | null, { value }: Amount, maximum?: number) {
  const texts = i18n.transferScreen;
  if (!destination) return texts.destinationRequired;
  if (value === undefined || value === '') return texts.amountRequired;
  if (maximum === undefined || Number(value) <= maximum) return undefined;
  return StringUtils.replacePlaceholders(texts.maxAmountRequired, StringUtils.formatAmount(maximum));
}
