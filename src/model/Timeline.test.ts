/*
 * Checks which rows a Timeline keeps when its first page is loaded again, using a fake server that
 * records each request.
 */
import { expect, test } from 'vitest';
import { Timeline } from './Timeline';

test('who has gone down a list finds the same rows there when it is loaded again, and the next page behind them', async () => {
  let rows = [9, 8, 7, 6, 5, 4, 3, 2, 1];
  const asked: number[] = [];
  const timeline = new Timeline<number, void>(
    () => {},
    async (offset) => {
      asked.push(offset);
      return { items: rows.slice(offset, offset + 3), next: offset + 3 < rows.length ? offset + 3 : undefined };
    },
    (row) => row,
  );
  await timeline.start();
  await timeline.more();
  rows = [10, ...rows];
  await timeline.refresh();
  // The reloaded page ends with 8, the second of the six rows held, so 7 to 4 are kept behind it.
  expect(timeline.items).toEqual([10, 9, 8, 7, 6, 5, 4]);
  // One row is newer, which moves the next offset from 6 to 7; asking at 6 would bring row 4 a
  // second time.
  await timeline.more();
  expect(timeline.items).toEqual([10, 9, 8, 7, 6, 5, 4, 3, 2, 1]);
  expect(asked).toEqual([0, 3, 0, 7]);

  // So much has happened that nobody knows what lies between.
  rows = [15, 14, 13, 12, 11, ...rows];
  await timeline.refresh();
  expect(timeline.items).toEqual([15, 14, 13]);
});

test('a list reaches until now each time that it is loaded again, and its next pages as far as the first one', async () => {
  let now = 0;
  const asked: string[] = [];
  // Each row is the number of requests so far, so no two rows share a key.
  const timeline = new Timeline(
    () => `until ${++now} o'clock`,
    async (offset, until) => ({ items: [asked.push(until)], next: offset + 1 }),
    (row) => row,
  );
  await timeline.start();
  await timeline.more();
  await timeline.refresh();
  await timeline.more();
  expect(asked).toEqual(["until 1 o'clock", "until 1 o'clock", "until 2 o'clock", "until 2 o'clock"]);
});
