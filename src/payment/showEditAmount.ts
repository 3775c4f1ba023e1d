import { i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { askForAmount } from '@/kit/overlays/askForAmount';

interface Options {
  title?: string;
  amount: Amount;
  /** Says why an amount can't be taken. Gets the text for a missing one. */
  problemOf?: (amount: Amount, missing: string) => string | undefined;
  onChange: (amount: Amount) => void;
}

/** The sheet in which the amount of a payment is changed before it is sent. */
export const showEditAmount = ({ title, amount, problemOf, onChange }: Options) =>
  askForAmount({
    title,
    amount,
    problemOf,
    hasCancel: true,
    button: () => ({ text: i18n.general.edit }),
    onAmount(changed, sheet) {
      if (changed.value !== amount.value) onChange(changed);
      sheet.close();
    },
  });
