import { type BatchBillInquiryEvent, Services, type Stream } from '@/services';
import type { SavedBill } from '../Bills';
import { type Debt, debtsIn, isPaid } from '../debts';

/** Hands over the parts of a stream as they come. Resolves when no more will come, also because the stream broke. */
export const follow = <Part>(stream: Stream<Part>, next: (part: Part) => void) =>
  new Promise<void>((resolve) => stream.subscribe({ next, complete: resolve, error: () => resolve() }));

/** Asks for several saved bills at once. */
export const inquireTogether = (bills: SavedBill[], next: (part: BatchBillInquiryEvent) => void) =>
  follow(Services.bill.inquiry.batch({ ids: bills.map(({ id }) => String(id)) }), next);

/** What is owed according to a part of the answer; undefined if it doesn't tell, as when the issuer is away. */
export function debtsOf(part: BatchBillInquiryEvent, bill: SavedBill): Debt[] | undefined {
  if (isPaid(part.exceptionParam?.errorCode)) return [];
  const debts = debtsIn(part.billsInquiryResponseDto ?? {}, bill);
  return debts.length ? debts : undefined;
}
