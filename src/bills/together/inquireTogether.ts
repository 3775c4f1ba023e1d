import { type BatchBillInquiryEvent, Services, type Stream, reasonOf } from '@/services';
import type { SavedBill } from '../Bills';
import { type Debt, debtsIn, isPaid } from '../debts';

/** Hands over the parts of a stream as they come. Resolves after the last one, and rejects if the stream breaks. */
export const follow = <Part>(stream: Stream<Part>, next: (part: Part) => void) =>
  new Promise<void>((complete, error) =>
    stream.subscribe({ next, complete, error: (failure) => error(reasonOf(failure)) }),
  );

/**
 * Asks for the bills of these rows at once. Each row is told the answer for its bill. Resolves, also if the stream breaks,
 * with the rows that have got none.
 */
export async function inquireTogether<Row extends { bill: SavedBill }>(
  rows: Row[],
  take: (row: Row, part: BatchBillInquiryEvent) => void,
) {
  const waiting = new Map(rows.map((row) => [row.bill.id, row]));
  const answers = Services.bill.inquiry.batch({ ids: [...waiting.keys()].map(String) });
  await follow(answers, (part) => {
    const row = waiting.get(part.id);
    waiting.delete(part.id);
    if (row) take(row, part);
  }).catch(() => {});
  return [...waiting.values()];
}

/** What is owed according to a part of the answer; undefined if it doesn't tell, as when the issuer is away. */
export function debtsOf(part: BatchBillInquiryEvent, bill: SavedBill): Debt[] | undefined {
  if (isPaid(part.exceptionParam)) return [];
  const debts = debtsIn(part.billsInquiryResponseDto ?? {}, bill);
  return debts.length ? debts : undefined;
}
