import { makeAutoObservable } from 'mobx';
import { StringUtils, i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Sending } from '@/model/Sending';
import { payOnce } from '@/payment/payOnce';
import type { Consent } from '@/payment/sign';
import { sourceFields } from '@/payment/sourceFields';
import { type BatchBillPaymentEvent, Services, type Stream } from '@/services';
import { Screens } from '@/shell';
import { SentPayments, askAgainAfter } from '../SentPayments';
import { type Debt, debtsOf, isPaid, isStillOwed, problemOf, totalOf } from '../debts';
import type { SavedBill } from '../SavedBill';
import { getSignature } from '../getSignature';
import { notePaidBill } from '../notePaidBill';
import { BillPart, type OwedBill } from './BillPart';
import { follow, inquireTogether } from './inquireTogether';

interface Order {
  parts: BillPart[];
  /** Called once the person has consented. The results come later. */
  onSent?: () => void;
}

/** Bills that are paid from one source, by one consent. Which bills they are doesn't change any more. */
export class GroupPayment {
  readonly parts: BillPart[];
  private readonly sending = new Sending((order: Order) => this.send(order), { mayRepeat: true });

  constructor(
    bills: OwedBill[],
    readonly source: MyselfContactInfo,
  ) {
    this.parts = bills.map((each) => new BillPart(each));
    makeAutoObservable<this, 'sending'>(this, { parts: false, source: false, sending: false }, { autoBind: true });
  }

  get paid() {
    return this.parts.filter(({ state }) => state === 'paid');
  }

  /** Nobody can tell yet whether these are paid. */
  get unknown() {
    return this.parts.filter(({ state }) => state === 'unknown');
  }

  get isRunning() {
    return this.sending.isSending || this.parts.some(({ state }) => state === 'running');
  }

  get hasFailed() {
    return this.parts.every(({ state }) => state === 'failed');
  }

  /** Pays these bills with one request. Returns nothing if the group is being paid already. */
  async pay(parts: BillPart[], onSent?: () => void) {
    const outcome = await this.sending.start({ parts, onSent });
    if (!outcome) return undefined;
    const withoutResult = parts.filter(({ state }) => state === 'running');
    if (outcome.state === 'notSent') await refuse(withoutResult, outcome.failure);
    else await this.askWhetherPaid(withoutResult);
    return outcome;
  }

  private send({ parts, onSent }: Order) {
    for (const part of parts) part.start();
    const total = parts.reduce((sum, { debt }) => sum + totalOf(debt), 0);
    const { biometricTitle, groupConsent } = i18n.bill;
    return payOnce({
      consent: {
        title: biometricTitle,
        text: StringUtils.replacePlaceholders(groupConsent, StringUtils.formatAmount(total), parts.length),
      },
      prepare: async (released) => {
        const send = await this.signedRequest(parts, released);
        return () => {
          onSent?.();
          const results = () => follow(send(), (result) => this.takeResult(parts, result));
          return SentPayments.getInstance().whileSending(parts, results);
        };
      },
      proofOf: () => true,
      bankId: this.source.bank?.id,
      leadsTo: Screens.batchBillPaymentStatusScreen,
    });
  }

  /** Signs the payment, and returns what sends it. */
  async signedRequest(parts: BillPart[], released: Consent): Promise<() => Stream<BatchBillPaymentEvent>> {
    const bills = parts.map(({ bill: { id }, debt: { term = 'END_TERM' } }) => ({ id, billTermType: term }));
    const from = await sourceFields(this.source);
    const ids = `[${bills.map(({ id }) => id).join(', ')}]`;
    const request = { bills, ...(await getSignature(released, from, ids)) };
    const { batch, batchCreditPay, batchWallet } = Services.bill.pay;
    if ('companyId' in from) return () => batchCreditPay({ ...request, ...from });
    if ('walletType' in from) return () => batchWallet({ ...request, ...from });
    return () => batch({ ...request, ...from });
  }

  private takeResult(parts: BillPart[], result: BatchBillPaymentEvent) {
    const part = parts.find(({ bill }) => bill.id === result.id);
    if (part?.takeResult(result)) notePaidBill({ ...part, source: this.source }, result.billPaymentResponseDto ?? {});
  }

  /** Asks the issuers again of all bills whose payment has no result. */
  askAgain() {
    const { unknown } = this;
    for (const part of unknown) part.start();
    return this.askWhetherPaid(unknown);
  }

  /** A bill without a result may be paid, or still be. Only its issuer can tell, and only in the end that it isn't. */
  private async askWhetherPaid(parts: BillPart[]) {
    if (!parts.length) return;
    const askedAt = Date.now();
    await askIssuers(parts, (part, debts) => part.takeDebts(debts, askedAt));
    const sent = SentPayments.getInstance();
    const undecided = parts.filter(({ bill, state }) => state === 'unknown' && sent.isOpen(bill, askedAt));
    if (undecided.length) setTimeout(() => void this.askWhetherPaid(undecided), askAgainAfter);
  }
}

/** Hands over what the issuer of each bill says is owed, or nothing if it is silent. */
async function askIssuers(parts: BillPart[], take: (part: BillPart, debts?: Debt[]) => void) {
  const partOf = ({ id }: SavedBill) => parts.find(({ bill }) => bill.id === id)!;
  const bills = parts.map(({ bill }) => bill);
  const silent = await inquireTogether(bills, (bill, event) => take(partOf(bill), debtsOf(event, bill)));
  for (const bill of silent) take(partOf(bill));
}

/** Nothing was taken for these bills. Without a failure the person didn't consent. */
async function refuse(parts: BillPart[], failure: unknown) {
  for (const { debt } of parts) SentPayments.getInstance().delete(debt);
  if (!isPaid(failure)) {
    for (const part of parts) part.fail(failure ? problemOf(failure) : undefined);
    return;
  }
  // One of them had been paid before. Their issuers know which.
  await askIssuers(parts, (part, debts) => {
    if (debts && !isStillOwed(part.debt, debts)) part.settle();
    else part.fail(i18n.bill.refusedForOther);
  });
}
