import { when } from 'mobx';
import { Const, change } from '@/foundation';
import { getAllBankPromise } from '@/banks';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import type { Kartabl, KartablReport } from '@/model/Kartabl';
import { Kartabls } from '@/model/Kartabls';
import type { Load } from '@/model/Load';
import { type Page, Pages } from '@/model/Pages';
import { Navigation } from '@/native';
import { Services, codeOfFailure, isBankAway } from '@/services';

const length = 5;
/** Enough to fill a tall screen. */
const firstLength = 2 * length;

/** Other failures are refusals: the person has no orders at such a bank. */
const isDown = (answer: PromiseSettledResult<unknown>) =>
  answer.status === 'rejected' && isBankAway(codeOfFailure(answer.reason));

const listWasLeft = new Error('The person has gone on to an order');

/** Whether newer orders came while the person was elsewhere. They didn't count, so the list has to ask for them again. */
export const hasMissedOrders = ({ failure }: Pick<Load<unknown>, 'failure'>) => failure === listWasLeft;

/**
 * Waits for orders that are to take the place of those in the list that is in sight. If the person has gone on to one of
 * these meanwhile, the answer may be older than what they decide there. Then this rejects.
 */
async function forList<Answer>(orders: Promise<Answer>) {
  const list = Navigation.shownScreen();
  const answer = await orders;
  if (Navigation.shownScreen() !== list) throw listWasLeft;
  return answer;
}

/** The newest orders of each bank that can be asked. A bank that fails has none. Rejects if all banks are down. */
export async function loadNewest() {
  if (!BankUtils.checkPermissions(Const.permissions.kartabl.getKartablReport)) return [];
  const orders = await forList(askAllBanks());
  if (orders.length && orders.every(({ isDown }) => isDown)) throw new Error('No bank has answered');
  return orders;
}

async function askAllBanks() {
  const banks = Banks.getInstance();
  // Right after the login, or if that list was lost then.
  if (!banks.areAddedKnown) await getAllBankPromise();
  // The balances of all banks name them too, if these are on their way.
  await when(() => banks.areAddedKnown || !banks.isLoadingAll);
  if (!banks.areAddedKnown) throw new Error('Nobody knows which banks to ask');
  const bankIds = Banks.getAddedBanksId({ refreshTokenIsValid: true });
  const answers = await Promise.allSettled(bankIds.map((bankId) => Services.kartabl.report({ bankId })));
  return answers.map((answer, index) => ({
    bankId: bankIds[index]!,
    reports: (answer.status === 'fulfilled' && answer.value.kartablReports) || [],
    isDown: isDown(answer),
  }));
}

/** The orders of one bank. The inbox holds them. */
class BankOrders extends Pages<KartablReport> {
  constructor(private readonly bankId: number) {
    super(
      async (offset) => {
        const filter = { offset, length: offset ? length : firstLength };
        const asked = Services.kartabl.report({ bankId, filter });
        const { kartablReports } = await (offset ? asked : forList(asked));
        if (offset) Kartabls.getInstance().append(bankId, kartablReports);
        // The server doesn't tell where the list ends: behind it, pages are empty.
        return { items: kartablReports, next: kartablReports.length ? offset + filter.length : undefined };
      },
      ({ kartablId }) => kartablId,
    );
  }

  protected override takeFirst(page: Page<KartablReport>) {
    Kartabls.getInstance().renew(this.bankId, page.items);
    return super.takeFirst(page);
  }
}

/** Loads the orders of one bank into the inbox, which may know the first page already. */
export function createOrders(bankId: number) {
  const inbox = Kartabls.getInstance();
  const orders = new BankOrders(bankId);
  // What the inbox has loaded are the server's first pages, the last one perhaps in part.
  const known = inbox.find(bankId)?.data ?? [];
  const next = Math.max(length, known.length - (known.length % length));
  if (known.length) change(orders, { value: { items: [...known], next } });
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
