/*
 * Checks when `QorFlatList` asks for another page, and when it must not. Three tests put a real
 * `Pages` behind the list and follow the offsets or the number of its requests; the last one plays
 * an owner that loads pages by itself through `loadMoreHandler` and `setLoading`. Gestures are
 * sent as DOM events, while `reachEnd` is called directly where the list's own report of its end
 * is meant.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { Navigation } from '@/native';
import { type Page, Pages } from '@/model/Pages';
import { QorFlatList } from './QorFlatList';

// A list that is left on the page would still draw rows after the test, when there is no window any more.
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

test('each gesture at the end loads one page, not during a refresh, and again after a failure', async () => {
  const requests: { offset: number; answer: (page: Page<number>) => void; fail: (failure: Error) => void }[] = [];
  const ask = (offset: number) =>
    new Promise<Page<number>>((answer, fail) => void requests.push({ offset, answer, fail }));
  const pages = new Pages<number>(ask, (row) => row);
  // Answers the latest request with ten rows: offset 10 brings rows 10 to 19 and the next offset
  // 20.
  const answer = () => {
    const { offset, answer } = requests.at(-1)!;
    return act(async () => answer({ items: Array.from({ length: 10 }, (_, row) => offset + row), next: offset + 10 }));
  };
  const offsets = () => requests.map(({ offset }) => offset);

  // Without a layout every list is at its end.
  const List = observer(() => (
    <QorFlatList testID="list" pages={pages} data={pages.items} renderItem={({ item }) => <Text>{item}</Text>} />
  ));
  render(<List />);
  // The move allows one page and the end of the touch asks for it. With all measures at 0, the
  // distance to the end is 0 and not above the limit of 0.5 × 0.
  const swipe = () => {
    fireEvent.touchMove(screen.getByTestId('list'), { touches: [{ clientX: 0, clientY: 0 }] });
    fireEvent.touchEnd(screen.getByTestId('list'));
  };
  act(() => void pages.start());
  await answer();
  expect(offsets()).toEqual([0]);

  // These events follow each other within the 200 ms of one wheel gesture, so they load one page.
  // The swipe after them finds that page still on its way.
  for (let turn = 0; turn < 5; turn++) fireEvent.wheel(screen.getByTestId('list'), { deltaY: 100 });
  swipe();
  expect(offsets()).toEqual([0, 10]);
  await answer();
  swipe();
  expect(offsets()).toEqual([0, 10, 20]);
  await act(async () => requests.at(-1)!.fail(new Error('offline')));
  fireEvent.click(screen.getByRole('button', { name: 'تلاش مجدد' }));
  expect(screen.queryByRole('alert')).toBeNull();
  expect(offsets()).toEqual([0, 10, 20, 20]);

  // The retry for offset 20 is still open here. The swipe adds nothing, because the list is being
  // reloaded.
  act(() => void pages.refresh());
  swipe();
  expect(offsets()).toEqual([0, 10, 20, 20, 0]);
  // This answers the refresh, not the open retry. The list compares the rows it asked for with the
  // present ones, so the old request no longer holds up the next page.
  await answer();
  // The page that was asked for before the refresh has not come yet.
  swipe();
  expect(offsets()).toEqual([0, 10, 20, 20, 0, 10]);
});

test('a server that always has more but sends no rows is asked a few times, and then only by the person', async () => {
  let rows: number[] = [];
  const ask = vi.fn(async (offset: number) => ({ items: rows, next: offset + 10 }));
  const pages = new Pages<number>(ask, (row) => row);
  const list = createRef<InstanceType<typeof QorFlatList>>();
  const List = observer(() => (
    <QorFlatList
      ref={list}
      pages={pages}
      data={pages.items}
      renderItem={({ item }) => <Text>{String(item)}</Text>}
      ListEmptyComponent={<Text>nothing</Text>}
    />
  ));
  // Asks for offset 0 before there is a list. The list then has no rows and asks by itself, from
  // 10 to 50, until the button appears.
  await pages.start();
  render(<List />);
  await screen.findByRole('button', { name: 'تلاش مجدد' });
  // After the failure, reaching the end must not ask again.
  act(() => list.current!.reachEnd());
  expect(ask.mock.calls.map(([offset]) => offset)).toEqual([0, 10, 20, 30, 40, 50]);
  expect(screen.queryByText('nothing')).toBeNull();
  rows = [7];
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'تلاش مجدد' })));
  // The retry goes on after the last empty page and doesn't begin anew.
  expect(ask).toHaveBeenLastCalledWith(60, undefined);
  screen.getByText('7');
});

test('an end that is reached twice at once is no failure', async () => {
  // Stubbed so that no overlay opens and a call would be noticed.
  const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  const ask = vi.fn(async (offset: number) => ({ items: [offset], next: offset + 1 }));
  const pages = new Pages<number>(ask, (row) => row);
  await pages.start();
  const list = createRef<InstanceType<typeof QorFlatList>>();
  render(
    <QorFlatList ref={list} pages={pages} data={pages.items} renderItem={({ item }) => <Text>{String(item)}</Text>} />,
  );
  // Both calls come before React can draw again, so only a mark that is set at once can stop the
  // second. The two requests counted below are the one from `start` and one for the next page.
  await act(async () => {
    list.current!.reachEnd();
    list.current!.reachEnd();
  });
  expect(ask).toHaveBeenCalledTimes(2);
  expect(told).not.toHaveBeenCalled();
});

test('an owner without pages is asked for the next one, and again once it says that this has come', () => {
  const list = createRef<InstanceType<typeof QorFlatList>>();
  const loadMore = vi.fn();
  const drawn = (hasMoreItem: boolean) => (
    <QorFlatList
      ref={list}
      testID="list"
      data={[1, 2]}
      renderItem={({ item }) => <Text>{String(item)}</Text>}
      hasMoreItem={hasMoreItem}
      loadMoreHandler={loadMore}
    />
  );
  const { rerender } = render(drawn(true));
  const swipe = () => {
    fireEvent.touchMove(screen.getByTestId('list'), { touches: [{ clientX: 0, clientY: 0 }] });
    fireEvent.touchEnd(screen.getByTestId('list'));
  };
  // There are rows and no `loadsAtEnd`, so drawing the list asks for nothing.
  expect(loadMore).not.toHaveBeenCalled();
  swipe();
  swipe();
  expect(loadMore).toHaveBeenCalledTimes(1);
  screen.getByRole('progressbar');
  // Only the owner knows that its page has come. Until it says so, further swipes are ignored and
  // the spinner stays.
  act(() => list.current!.setLoading());
  expect(screen.queryByRole('progressbar')).toBeNull();
  swipe();
  expect(loadMore).toHaveBeenCalledTimes(2);
  act(() => list.current!.setLoading());
  // The mark is cleared already, so it is `hasMoreItem` alone that stops this swipe.
  rerender(drawn(false));
  swipe();
  expect(loadMore).toHaveBeenCalledTimes(2);
});
