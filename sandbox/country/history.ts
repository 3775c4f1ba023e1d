import type { Deposit, Entry, Party } from '../ledger';
import { fullName } from './people';
import type { Random } from './Random';

const day = 24 * 60 * 60 * 1000;
const days = 120;

/** What happens on an account: how often a month, between which amounts (thousands of rials), with whom. */
type Habit = [
  often: number,
  from: number,
  to: number,
  kind: Entry['kind'],
  category: number,
  text: string,
  who?: string,
];

const onCards: Habit[] = [
  [6, 900, 9_000, 'PURCHASE', 20, 'خرید', 'سوپرمارکت محله'],
  [3, 1_500, 12_000, 'PURCHASE', 20, 'خرید', 'رستوران'],
  [3, 300, 2_500, 'PURCHASE', 4, 'کرایه', 'تاکسی اینترنتی'],
  [1, 2_000, 25_000, 'PURCHASE', 16, 'خرید', 'فروشگاه پوشاک'],
  [1, 800, 9_000, 'PURCHASE', 5, 'خرید', 'داروخانه'],
  [1, 900, 6_000, 'PURCHASE', 11, 'خرید', 'کتاب‌فروشی'],
  [2, 600, 1_500, 'PURCHASE', 21, 'سوخت', 'پمپ بنزین'],
  [1, 2_000, 5_000, 'OTHER', 23, 'برداشت نقدی', 'خودپرداز'],
  [1, 700, 4_000, 'BILL_PAYMENT', 27, 'قبض برق', 'شرکت برق'],
  [1, 18_000, 18_000, 'LOAN_PAYMENT', 25, 'قسط وام', 'بانک'],
  [2, 1_000, 20_000, 'CARD_TRANSFER', 24, 'انتقال کارت به کارت'],
  [-1, 180_000, 260_000, 'ACH_TRANSFER', 24, 'حقوق', 'محل کار'],
  [-1, 1_000, 15_000, 'CARD_TRANSFER', 24, 'انتقال کارت به کارت'],
];
const onSavings: Habit[] = [[-1, 1_500, 6_000, 'OTHER', 17, 'سود سپرده', 'بانک']];

/** What a statement shows of the time before today. It ends at the deposit's balance and never falls below zero. */
export function historyOf(
  deposit: Deposit,
  friends: readonly Deposit[],
  random: Random,
  nextId: () => number,
): Entry[] {
  const habits = deposit.cards.length > 0 ? onCards : onSavings;
  const events = habits
    .flatMap((habit) => timesOf(Math.abs(habit[0]), random).map((at) => ({ habit, at })))
    .sort((one, other) => other.at - one.at);

  const entries: Entry[] = [];
  let balance = deposit.balance;
  for (const { habit, at } of events) {
    const [often, from, to, kind, category, description, who] = habit;
    const amount = random.whole(from, to) * 1000 * (often < 0 ? 1 : -1);
    if (balance - amount < 0) continue;
    const party = who ? { name: who } : partyOf(random.pick(friends));
    const trackingNumber = `${random.whole(1, 9)}${random.digits(11)}`;
    entries.unshift({ id: 0, at, amount, balance, kind, category, description, trackingNumber, party });
    balance -= amount;
  }
  return entries.map((entry) => ({ ...entry, id: nextId() }));
}

/** What happens once a month has its day; what happens more often is spread over the month. */
function timesOf(timesAMonth: number, random: Random) {
  const gap = (30 * day) / timesAMonth;
  const first = random.whole(1, gap);
  const count = Math.floor((days * day - first) / gap);
  return Array.from({ length: count }, (_, index) => {
    const at = first + index * gap;
    return Date.now() - (timesAMonth > 1 ? random.whole(at, at + gap) : at);
  });
}

const partyOf = (friend: Deposit): Party => ({ name: fullName(friend.owner), pan: friend.cards[0]!.pan });
