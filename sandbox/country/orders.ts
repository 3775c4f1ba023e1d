import type { KartablStatus, KartablUserRole } from '@/services/operations/kartabl';
import { depositsOf } from '../ledger';
import type { State, User } from '../State';
import type { Bank } from './banks';
import { friendsOf } from './deposits';
import { Random } from './Random';

export type OrderAction = 'CREATE' | 'APPROVE' | 'DENY' | 'CANCEL' | 'EXECUTE';

/** Somebody's part in an order, and what they have done so far. */
export interface Participant {
  nationalId: string;
  role: KartablUserRole;
  action?: OrderAction;
  at?: number;
}

/** An order at a bank that runs only when three people agree. */
export interface Order {
  id: number;
  bankId: number;
  description: string;
  amount: number;
  /** The deposit that pays. */
  depositId: number;
  /** As it was last changed: an order that nobody finishes expires by itself. */
  status: KartablStatus;
  created: number;
  expires: number;
  people: Participant[];
  trackingNumber?: string;
  /** National ids of those who have opened it. */
  readBy: string[];
}

type Plan = [status: KartablStatus, description: string, millions: number];

/** By bank, the newest first. */
const plans: Record<number, Plan[]> = {
  10: [
    ['WAITING_OR_CREATED', 'حقوق کارکنان', 48],
    ['WAITING_OR_CREATED', 'اجارهٔ کارگاه', 35],
    ['WAITING_OR_CREATED', 'خرید مواد اولیه', 62],
    ['WAITING_OR_CREATED', 'حق بیمهٔ ماهانه', 14],
    ['WAITING_OR_CREATED', 'تعمیر دستگاه برش', 9],
    ['WAITING_OR_CREATED', 'هزینهٔ حمل بار', 6],
    ['APPROVED', 'پیش‌پرداخت قرارداد', 40],
    ['APPROVED', 'خرید لوازم دفتر', 5],
    ['APPROVED', 'تبلیغات محلی', 12],
    // More than the deposit holds.
    ['APPROVED', 'خرید خودروی باری', 900],
    ['DENIED', 'خرید خودروی سواری', 700],
    ['CANCELLED', 'پرداخت دوبارهٔ اجاره', 35],
    ['EXECUTE_ORDERED', 'پاداش فصل', 25],
    ['IN_PROGRESS', 'تسویه با پیمانکار', 70],
    ['SUCCESSFUL', 'مالیات سه‌ماهه', 55],
    ['UNSUCCESSFUL', 'خرید نرم‌افزار حسابداری', 18],
    ['EXPIRED', 'کمک به خیریه', 3],
  ],
  3: [
    ['APPROVED', 'تعمیر آسانسور', 22],
    ['WAITING_OR_CREATED', 'شارژ ساختمان', 4],
    ['WAITING_OR_CREATED', 'رنگ‌آمیزی نما', 60],
    ['SUCCESSFUL', 'سرویس موتورخانه', 8],
  ],
};

const hour = 60 * 60 * 1000;
const day = 24 * hour;

/** What creator, approver and executor have done by the time an order has this status. */
const doneBy: Record<KartablStatus, OrderAction[]> = {
  WAITING_OR_CREATED: ['CREATE'],
  EXPIRED: ['CREATE'],
  CANCELLED: ['CANCEL'],
  APPROVED: ['CREATE', 'APPROVE'],
  DENIED: ['CREATE', 'DENY'],
  EXECUTE_ORDERED: ['CREATE', 'APPROVE', 'EXECUTE'],
  IN_PROGRESS: ['CREATE', 'APPROVE', 'EXECUTE'],
  SUCCESSFUL: ['CREATE', 'APPROVE', 'EXECUTE'],
  UNSUCCESSFUL: ['CREATE', 'APPROVE', 'EXECUTE'],
};

const roles = ['CREATOR', 'APPROVER', 'EXECUTOR'] as const;

/** All ways to give three people the roles of creator, approver and executor. Each of the first three has another executor. */
const castings = [
  [2, 1, 0],
  [2, 0, 1],
  [0, 1, 2],
  [1, 2, 0],
  [0, 2, 1],
  [1, 0, 2],
] as const;

/** The national id that shares its orders with this one: the last digits 0 and 1 belong together, 2 and 3, and so on. */
const partnerOf = (nationalId: string) => `${nationalId.slice(0, -1)}${Number(nationalId.at(-1)) ^ 1}`;

/** Brings the orders of a user and their partner at this bank, unless they are there already. */
export function openOrders(state: State, { nationalId }: User, bank: Bank) {
  const planned = plans[bank.id];
  const isPart = ({ bankId, people }: Order) =>
    bankId === bank.id && people.some((person) => person.nationalId === nationalId);
  if (!planned || state.orders.some(isPart)) return;

  const random = new Random(`orders of ${nationalId} at bank ${bank.id}`);
  const third = random.pick(friendsOf(state).filter(({ bankId }) => bankId === bank.id));
  const own = depositsOf(state, nationalId, bank.id);
  const joint = own.find(({ withdrawType }) => withdrawType === 'MASHRUT') ?? own[0]!;
  const nationalIds = [nationalId, partnerOf(nationalId), third.customer];

  for (const [index, [status, description, millions]] of planned.entries()) {
    const created = Date.now() - index * day - random.whole(4, 16) * hour;
    const people = castings[index % castings.length]!.map((person, part): Participant => {
      const action = doneBy[status][part];
      return { nationalId: nationalIds[person]!, role: roles[part]!, action, at: action && created + part * hour };
    });
    state.orders.push({
      id: ++state.lastId,
      bankId: bank.id,
      description,
      amount: millions * 1_000_000,
      status,
      created,
      people,
      expires: status === 'EXPIRED' ? created + 2 * day : created + 30 * day,
      // What has run already was paid by somebody else: the user's statement doesn't show it.
      depositId: status === 'SUCCESSFUL' ? third.id : joint.id,
      readBy: people.flatMap((person) => (person.action ? [person.nationalId] : [])),
    });
  }
}
