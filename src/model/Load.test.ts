/*
 * Checks which answers count in `Load` and `Pages` when they arrive late, out of order, after a
 * change or not at all. Where order matters, requests are held open by `server` and settled by
 * their index, which is the order in which they were sent. Other tests use requests that answer by
 * themselves and note the offsets asked for.
 */
import { expect, test } from 'vitest';
import { Load } from './Load';
import { type Page, Pages } from './Pages';

/** A server whose answers come when the test says so. */
function server<Answer>() {
  // One entry for each call of `ask`, so a request that the code repeats by itself shows up as a
  // further entry.
  const answers: { resolve: (answer: Answer) => void; reject: (failure: unknown) => void }[] = [];
  const ask = () => new Promise<Answer>((resolve, reject) => answers.push({ resolve, reject }));
  return { answers, ask };
}

test('the newest request wins, whichever is answered first', async () => {
  const { answers, ask } = server<string>();
  const load = new Load(ask);
  // Both are sent before either is answered, since `load` runs up to its request without waiting.
  const [first, second] = [load.start(), load.start()];
  answers[1]!.resolve('new');
  expect(await second).toBe(true);
  // Even the failure of an overtaken request is dropped: its caller gets the result of the newest
  // one, here true.
  answers[0]!.reject('late');
  expect(await first).toBe(true);
  expect([load.state, load.value]).toEqual(['loaded', 'new']);
});

test('what is there stays when it can not be refreshed, and goes when something else is asked for', async () => {
  const { answers, ask } = server<string>();
  const load = new Load<string, number>(ask);
  const started = load.start(1);
  answers[0]!.resolve('one');
  await started;
  const refreshed = load.refresh();
  answers[1]!.reject('away');
  expect([await refreshed, load.state, load.value, load.failure]).toEqual([false, 'failed', 'one', 'away']);
  // Checked without waiting for the answer: `start` clears the value at once, whereas `refresh`
  // above kept "one".
  void load.start(2);
  expect([load.state, load.value]).toEqual(['loading', undefined]);
});

// `held` is what the server lists when asked afterwards. In the last case it includes "new", yet
// the change still counts as failed, because a plain refusal is thrown on without asking.
test.each<[what: string, errorCode: string | undefined, held: string[], isMade: boolean]>([
  ['made, though its answer was lost', undefined, ['old', 'new'], true],
  ['made by an earlier try, so this one was refused', 'DuplicateEntityException', ['old', 'new'], true],
  ['not made, as far as the server can tell', undefined, ['old'], false],
  ['refused', 'ValidationException', ['old', 'new'], false],
])('a change that failed was %s', async (_, errorCode, held, isMade) => {
  const load = new Load(async () => held);
  const failure = { errorCode, status: errorCode ? 400 : -1 };
  const change = load.confirm(Promise.reject(failure), (rows) => rows.includes('new'));
  expect(
    await change.then(
      () => true,
      (reason) => (reason === failure ? false : reason),
    ),
  ).toBe(isMade);
});

test('a list grows page by page: one request at a time, no row twice, and none of an older list', async () => {
  const rows = [1, 2, 3, 4, 5, 6, 7];
  const asked: number[] = [];
  const pages = new Pages<number, string>(
    async (offset) => {
      asked.push(offset);
      // Seven rows give `next` 3, then 6. After a row is put on top there are eight, and 6 + 3 is
      // past the end, so `next` is undefined.
      return { items: rows.slice(offset, offset + 3), next: offset + 3 < rows.length ? offset + 3 : undefined };
    },
    (row) => row,
  );
  await pages.start('all');
  // Every row moves down by one, so the page at offset 3 is 3, 4, 5 and repeats the 3 that is
  // already held.
  rows.unshift(0);
  expect(await Promise.all([pages.more(), pages.more()])).toEqual([true, false]);
  expect(pages.items).toEqual([1, 2, 3, 4, 5]);
  await pages.more();
  expect([pages.items, pages.hasMore, asked]).toEqual([[1, 2, 3, 4, 5, 6, 7], false, [0, 3, 6]]);

  await pages.start('all');
  // Asked for with the old list as its base. `start` then empties the value, so this page finds
  // another list and is dropped.
  const late = pages.more();
  const again = pages.start('other');
  expect([await late, await again]).toEqual([false, true]);
  expect(pages.items).toEqual([0, 1, 2]);
});

test('a page that is still on its way for an older list does not hold up the new one', async () => {
  const { answers, ask } = server<Page<number>>();
  const pages = new Pages<number, string>(ask, (row) => row);
  const answer = (request: number, row: number) => answers[request]!.resolve({ items: [row], next: 1 });
  const start = async (filter: string, row: number) => {
    const started = pages.start(filter);
    // `start` has sent its request by now, so the last entry is its own.
    answer(answers.length - 1, row);
    await started;
  };
  await start('all', 1);
  const late = pages.more();
  await start('other', 10);
  const next = pages.more();
  // Request 1 is the old list's next page. Its end must not clear the mark that the new list is
  // growing, or the `more` below would send a second request for the same page.
  answer(1, 2);
  expect([await late, await pages.more()]).toEqual([false, false]);
  answer(3, 11);
  expect([await next, pages.items]).toEqual([true, [10, 11]]);
});

test('the next page begins after a whole one, also if the server sent fewer rows or none', async () => {
  const asked: number[] = [];
  const pages = new Pages<number>(
    async (offset) => {
      // Offset 0 belongs to `start`. The first `more` passes over 10 and 20 and stops at 30, where
      // rows come; the second finds the end at 40.
      asked.push(offset);
      return { items: offset === 30 ? [4, 5] : [], next: offset < 40 ? offset + 10 : undefined };
    },
    (row) => row,
  );
  await pages.start();
  while (pages.hasMore) await pages.more();
  expect([asked, pages.items]).toEqual([
    [0, 10, 20, 30, 40],
    [4, 5],
  ]);
});

test('an answer that is older than a change neither brings back what was deleted nor changes the rows that are shown', async () => {
  interface Row {
    id: number;
    title: string;
  }
  const { answers, ask } = server<Page<Row>>();
  const pages = new Pages<Row>(
    ask,
    ({ id }) => id,
    (sent, shown) => (shown ? Object.assign(shown, sent) : sent),
  );
  const page = (title: string, ...ids: number[]) => ({ items: ids.map((id) => ({ id, title })), next: 10 });
  const first = pages.refresh();
  answers[0]!.resolve(page('old', 1, 2));
  await first;
  const row = pages.items[0]!;

  const reload = pages.refresh();
  // Rows are matched by key, so another object with id 2 will do. The call also counts as a
  // change, which makes the reload under way outdated.
  pages.remove({ id: 2, title: 'another object of the same row' });
  row.title = 'renamed';
  answers[1]!.resolve(page('old', 1, 2));
  // The outdated answer leads to a third request, but only after some promise steps, so the test
  // has to wait for it.
  await expect.poll(() => answers.length).toBe(3);
  // The old answer was never merged; otherwise the title would be "old" again and row 2 would be
  // back.
  expect(pages.items).toEqual([{ id: 1, title: 'renamed' }]);
  answers[2]!.resolve(page('new', 1));
  expect([await reload, pages.items]).toEqual([true, [{ id: 1, title: 'new' }]]);
  expect(pages.items[0]).toBe(row);

  const more = pages.more();
  // A change during `more` has the same effect: page 3 is asked for again, and only the second
  // answer is joined on.
  pages.changed();
  answers[3]!.resolve(page('old', 3));
  await expect.poll(() => answers.length).toBe(5);
  answers[4]!.resolve(page('new', 3));
  expect([await more, pages.items.map(({ title }) => title)]).toEqual([true, ['new', 'new']]);
});
