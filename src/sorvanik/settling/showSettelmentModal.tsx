import { i18n, type Sheet, TestIds } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { type Outcome, Sending } from '@/model/Sending';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { type ApiException, ExceptionKeys } from '@/services';
import type { Group, Id } from '../Group';
import { tellOutcome } from '../outcomes';
import { DEBT_HAS_CHANGED, editPayment, type Payment, settleDebt } from './payments';

const ids = TestIds.sorvanik.detailGroup.accountTab.tasvieButton.modal;

interface Options {
  /** The recorded payment to change. Without it a new one is recorded. */
  paymentId?: Id;
  /** Called once the sheet has closed: the payments may have changed. */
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
    return isEdit ? editPayment(group, paymentId, changed) : settleDebt(group, changed);
  });

  const tell = (sheet: Sheet, outcome: Outcome<void>) => {
    if (!tellOutcome(outcome, 'payments', i18n.sorvanik.settelmentSuccessfully) && !isTooLate(outcome)) return;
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

/** A friend was quicker, so another try would be refused too. */
function isTooLate(outcome: Outcome<void>) {
  const { errorCode } = (outcome.state === 'notSent' && (outcome.failure as ApiException | undefined)) || {};
  return errorCode === DEBT_HAS_CHANGED || errorCode === ExceptionKeys.SorvanikGroupPaymentNotFoundException;
}

function problemWith(amount: number, most: number) {
  const { amountRequired, moreThanMaximumAmount } = i18n.credit;
  if (!amount) return amountRequired;
  return amount > most ? moreThanMaximumAmount : undefined;
}
