import { Const, change } from '@/foundation';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import type { Kartabl, KartablReport } from '@/model/Kartabl';
import { Kartabls } from '@/model/Kartabls';
import { Pages } from '@/model/Pages';
import { type ApiException, ExceptionKeys, Services } from '@/services';

const length = 5;
/** Enough to fill a tall screen. */
const firstLength = 2 * length;

const unreachable = new Set<string>([
  ExceptionKeys.ERR_NETWORK,
  ExceptionKeys.TimeOut,
  ExceptionKeys.ZefServiceException,
  ExceptionKeys.UnknownException,
]);

/** Other failures are refusals: the person has no orders at such a bank. */
const isDown = (answer: PromiseSettledResult<unknown>) =>
  answer.status === 'rejected' && unreachable.has((answer.reason as ApiException).errorCode);

/** The newest orders of each bank that can be asked. A bank that fails has none. Rejects if all banks are down. */
export async function loadNewest() {
  if (!BankUtils.checkPermissions(Const.permissions.kartabl.getKartablReport)) return [];
  const bankIds = Banks.getAddedBanksId({ refreshTokenIsValid: true });
  const answers = await Promise.allSettled(bankIds.map((bankId) => Services.kartabl.report({ bankId })));
  if (answers.length && answers.every(isDown)) throw new Error('No bank has answered');
  return answers.map((answer, index) => ({
    bankId: bankIds[index]!,
    reports: (answer.status === 'fulfilled' && answer.value.kartablReports) || [],
    isDown: isDown(answer),
  }));
}

/** Loads the orders of one bank into the inbox, which may know the first page already. */
export function createOrders(bankId: number) {
  const inbox = Kartabls.getInstance();
  const orders = new Pages<KartablReport>(
    async (offset) => {
      const filter = { offset, length: offset ? length : firstLength };
      const { kartablReports } = await Services.kartabl.report({ bankId, filter });
      if (offset) inbox.append(bankId, kartablReports);
      else inbox.renew(bankId, kartablReports);
      // The server doesn't tell where the list ends.
      return { items: kartablReports, next: offset + filter.length };
    },
    ({ kartablId }) => kartablId,
  );
  // What the inbox has loaded are the server's first pages, the last one perhaps in part.
  const known = inbox.find(bankId)?.data ?? [];
  const next = Math.max(length, known.length - (known.length % length));
  if (known.length) change(orders, { value: { items: known, next } });
  return orders;
}

/** The people of an order, and what the person may do with it now. */
export const loadDetails = (order: { bankId: number; kartablId: number }) => Services.kartabl.detail(order);

/** Marks an order as read, here and at the server. */
export async function setAsRead(bankId: number, kartabl: Kartabl) {
  if (kartabl.userViewed) return;
  const { kartablId } = kartabl;
  await Services.kartabl.read({ bankId, kartablReadRequests: [{ kartablId }] }).catch(() => {});
  Kartabls.getInstance().markAsRead(kartabl);
}
