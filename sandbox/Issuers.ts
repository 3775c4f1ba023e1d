import type { BillInquiryAnswer, BillPaymentAnswer, BillTermType } from '@/services/operations/bill';
import { type Bill, deadlineOf, debtsOf, issuers } from './country/bills';
import { dateText } from './country/dates';
import type { Account, Ledger, Movement } from './ledger';
import type { State } from './State';
import type { Switches } from './switches';
import { Refusal } from './wire/Refusal';

const keyOf = ({ issuer, number, payId = '' }: Bill) => `${issuer} ${number} ${payId}`;

/** The companies and offices that issue bills: they tell what is owed, and take the money. */
export class Issuers {
  readonly #turns = new Map<string, Promise<unknown>>();

  constructor(
    private readonly state: State,
    private readonly ledger: Ledger,
    private readonly switches: Switches,
  ) {}

  /** What is owed for each term. Paying one term pays the whole bill. */
  debtsOf(bill: Bill) {
    if (this.switches.now.failingIssuer === bill.path)
      throw new Refusal('ZefServiceException', 'The issuer does not answer');
    if (this.state.paidBills.includes(keyOf(bill))) throw new Refusal('BillHasAlreadyBeenPaidException');
    return debtsOf(bill);
  }

  /**
   * Everything about one bill happens one after another. So who asks for a bill that is just being paid gets to know how
   * that has ended.
   */
  async inTurn<Result>(bill: Bill, work: () => Promise<Result>): Promise<Result> {
    const key = keyOf(bill);
    const before = this.#turns.get(key);
    const turn = (async () => {
      await before?.catch(() => undefined);
      await this.switches.waitForIssuer(bill.path);
      return work();
    })();
    this.#turns.set(key, turn);
    try {
      return await turn;
    } finally {
      if (this.#turns.get(key) === turn) this.#turns.delete(key);
    }
  }

  ask(bill: Bill) {
    return this.inTurn(bill, async () => {
      const { END_TERM, MID_TERM } = this.debtsOf(bill);
      const paymentDeadline = dateText(deadlineOf(bill));
      return {
        endTermBillInquiryDto: { ...END_TERM, paymentDeadline },
        midTermBillInquiryDto: MID_TERM ? { ...MID_TERM, paymentDeadline } : undefined,
      } satisfies BillInquiryAnswer;
    });
  }

  /** Takes the money for a bill, in its turn. `useUp` is called only if the money moves. */
  pay(
    bill: Bill,
    term: BillTermType,
    from: Account,
    orderedBy: string,
    useUp?: () => void,
  ): Required<BillPaymentAnswer> {
    const debt = this.debtsOf(bill)[term];
    if (!debt || debt.amount <= 0) throw new Refusal('BillHasAlreadyBeenPaidException');
    const { company, category, title } = issuers[bill.issuer];
    const movement: Movement = {
      from,
      to: this.ledger.till(company),
      amount: debt.amount,
      fee: debt.commission,
      orderedBy,
      kind: 'BILL_PAYMENT',
      category,
      description: title,
      payment: {
        type: 'BILL_PAYMENT',
        other: { type: bill.issuer, value: bill.given },
      },
    };
    const traceNumber = this.ledger.move(movement, useUp);
    this.state.paidBills.push(keyOf(bill));
    return { traceNumber, paymentDate: dateText(Date.now()) };
  }

  /** A new term begins: the bill is owed again. */
  issueAnew(bill: Bill) {
    this.state.paidBills = this.state.paidBills.filter((key) => key !== keyOf(bill));
  }
}
