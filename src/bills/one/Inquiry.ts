import { Load } from '@/model/Load';
import { type ApiException, type BillTermType, ExceptionKeys } from '@/services';
import type { Bill } from '../Bill';
import { type PaymentState, SentPayments, askAgainAfter } from '../SentPayments';
import { type Debt, askForDebts, debtToPay } from '../debts';

interface Answer {
  debts: Debt[];
  askedAt: number;
}

interface Findings {
  debts: Debt[];
  payment: PaymentState;
}

/** Asks the issuer of a bill what is owed. That also tells what has become of the last payment, if it had no answer. */
export class Inquiry extends Load<Findings, void, Answer> {
  constructor(private readonly bill: Bill) {
    const sent = SentPayments.getInstance();
    const ask = async (): Promise<Answer> => {
      await sent.restored;
      const wasBeingPaid = sent.has(bill);
      const askedAt = Date.now();
      const debts = await askForDebts(bill);
      // The bank's result has come meanwhile. The issuer may have answered before it was paid.
      if (wasBeingPaid && !sent.has(bill)) return ask();
      // Without figures the issuer doesn't tell whether the last payment has arrived.
      if (!debts && sent.has(bill)) throw { errorCode: ExceptionKeys.ZefServiceException } satisfies ApiException;
      return { debts: debts ?? [], askedAt };
    };
    super(ask, ({ debts, askedAt }) => ({ debts, payment: sent.decide(bill, debts, askedAt) }));
  }

  /** What the person can pay now. Nothing is paid because of what the issuer said before. */
  debtToPay(term?: BillTermType) {
    return this.value && !this.failure ? debtToPay(this.value.debts, term) : undefined;
  }

  /** What has become of the last payment, if it had no answer. */
  get payment(): PaymentState | 'asking' {
    if (this.value) return this.value.payment;
    return SentPayments.getInstance().has(this.bill) ? 'asking' : undefined;
  }

  /** Asks again and again. The result ends that. */
  repeat = () => {
    // A slow issuer is left to answer: a new question would drop the one before.
    const timer = setInterval(() => !this.isLoading && void this.refresh(), askAgainAfter);
    return () => clearInterval(timer);
  };
}
