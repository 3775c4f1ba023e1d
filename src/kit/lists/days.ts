import { parseDate, startOfDay } from '@/foundation';
import { calendar } from '../fields/calendar';

export interface Day<Item> {
  title: string;
  items: Item[];
}

/** Groups items by day. The days stand in the order in which they first occur, and so do the items of each. */
export function byDay<Item>(items: readonly Item[], dateOf: (item: Item) => string): Day<Item>[] {
  const days = new Map<number | undefined, Day<Item>>();
  for (const item of items) {
    const date = parseDate(dateOf(item));
    const key = date && startOfDay(date).getTime();
    const day = days.get(key);
    if (day) day.items.push(item);
    // Writing a date takes much longer than comparing it, so only one of each day is written.
    else days.set(key, { title: date ? calendar().writeWithWeekday(date) : '', items: [item] });
  }
  return [...days.values()];
}
