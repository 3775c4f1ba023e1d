import type { Entry } from '../ledger';
import type { Habit, Scene } from './habits';
import type { Random } from './Random';

const minute = 60 * 1000;
const day = 24 * 60;

/** Makes up the entries of the last days. They end at today's balance, and it was never below zero. */
export function historyOf(balance: number, habits: Habit[], scene: Scene, nextId: () => number, days = 120): Entry[] {
  const { random } = scene;
  const events = habits
    .flatMap((habit) => timesOf(habit[0], days, random).map((at) => ({ habit, at })))
    .sort((one, other) => other.at - one.at);

  const entries: Entry[] = [];
  let after = balance;
  for (const { habit, at } of events) {
    const [, from, to, kind, category, description, detailsOf] = habit;
    const amount = random.whole(from, to) * 1000;
    const details = detailsOf(scene);
    if (!details || after - amount < 0) continue;
    const trackingNumber = `${random.whole(1, 9)}${random.digits(11)}`;
    entries.unshift({ id: 0, at, amount, balance: after, kind, category, description, trackingNumber, ...details });
    after -= amount;
  }
  return entries.map((entry) => ({ ...entry, id: nextId() }));
}

/** Things that happen up to once a month keep their day of the month; the others are spread at random. */
function timesOf(timesAMonth: Habit[0], days: number, random: Random) {
  if (timesAMonth === 'just now') return [Date.now() - random.whole(2, 20) * minute];
  const gap = (30 * day) / timesAMonth;
  const first = random.whole(1, gap);
  const count = Math.floor((days * day - first) / gap);
  return Array.from({ length: count }, (_, index) => {
    const ago = first + index * gap;
    return Date.now() - (timesAMonth > 1 ? random.whole(ago, ago + gap) : ago) * minute;
  });
}
