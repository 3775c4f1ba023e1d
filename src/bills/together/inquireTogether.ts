import { type BatchBillInquiryEvent, Services, type Stream, reasonOf } from '@/services';
import type { SavedBill } from '../SavedBill';

/** Hands over the parts of a stream as they come. Resolves after the last one, and rejects if the stream breaks. */
export const follow = <Part>(stream: Stream<Part>, next: (part: Part) => void) =>
  new Promise<void>((resolve, reject) => {
    stream.subscribe({ next, complete: resolve, error: (failure) => reject(reasonOf(failure)) });
  });

/**
 * Asks for these saved bills at once, and hands over what is said about each. Resolves, also if the stream breaks, with the
 * bills that have got no answer.
 */
export async function inquireTogether(
  bills: SavedBill[],
  take: (bill: SavedBill, part: BatchBillInquiryEvent) => void,
) {
  const waiting = new Map(bills.map((bill) => [bill.id, bill]));
  const answers = Services.bill.inquiry.batch({ ids: [...waiting.keys()].map(String) });
  await follow(answers, (part) => {
    const bill = waiting.get(part.id);
    waiting.delete(part.id);
    if (bill) take(bill, part);
  }).catch(() => {});
  return [...waiting.values()];
}
