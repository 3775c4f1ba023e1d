import { i18n, type Sheet, TestIds } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { type Outcome, Sending, outcomeOf } from '@/model/Sending';
import { sendFromSheet } from '@/payment/sendFromSheet';
import type { Group, Id } from '../Group';
import { tellOutcome } from '../outcomes';
import { addPayment, editPayment, type Payment } from './payments';

const ids = TestIds.sorvanik.detailGroup.accountTab.tasvieButton.modal;

interface Options {
  /** The recorded payment to change. Without it a new one is recorded. */
  paymentId?: Id;
  /** Called once the payment has been recorded, or may have been. */
  onSent?: () => void;
}

/** The sheet in which a person says how much of an amount one member has paid to another. */
export function showSettelmentModal(
  group: Group,
  payment: Payment & { amount: number },
  { paymentId, onSent }: Options = {},
) {
  const texts = i18n.sorvanik.accountManager;
  const isEdit = paymentId !== undefined;
  const recording = new Sending((amount: Amount) => {
    const changed: Payment = { ...payment, amount: `${amount.value}` };
    return outcomeOf(isEdit ? editPayment(group, paymentId, changed) : addPayment(group, changed));
  });

  const tell = (sheet: Sheet, outcome: Outcome<void>) => {
    if (!tellOutcome(outcome, 'payments', i18n.sorvanik.settelmentSuccessfully)) return;
    sheet.close();
    onSent?.();
  };

  askForAmount({
    title: isEdit ? texts.editSettelment : texts.settelment,
    amount: new Amount(payment.amount),
    hint: texts.settelmentDescription,
    problemOf: ({ value }) => problemWith(value, payment.amount),
    button: () => ({ text: texts.settel, testID: ids.button.id }),
    testId: ids.id,
    onAmount: (amount, sheet) => sendFromSheet(sheet, recording.start(amount), (outcome) => tell(sheet, outcome)),
  });
}

function problemWith(amount: number, most: number) {
  const { amountRequired, moreThanMaximumAmount } = i18n.credit;
  if (!amount) return amountRequired;
  return amount > most ? moreThanMaximumAmount : undefined;
}
