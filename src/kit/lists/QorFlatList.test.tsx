import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { QorFlatList } from './QorFlatList';

// A list that is left on the page would still draw rows after the test, when there is no window any more.
afterEach(cleanup);

test('the next page is requested once, not during a refresh, and again after a failure', () => {
  const loadMoreHandler = vi.fn();
  const list = createRef<InstanceType<typeof QorFlatList<number>>>();
  // Without a layout every list is at its end.
  const listOf = (length: number, refreshing = false) => (
    <QorFlatList
      ref={list}
      testID="list"
      data={Array.from({ length }, (_, index) => index)}
      renderItem={({ item }) => <Text>{item}</Text>}
      hasMoreItem
      {...{ refreshing, loadMoreHandler }}
    />
  );
  const { rerender } = render(listOf(10));
  const swipe = () => {
    fireEvent.touchMove(screen.getByTestId('list'));
    fireEvent.touchEnd(screen.getByTestId('list'));
  };
  expect(loadMoreHandler).not.toHaveBeenCalled();

  for (let turn = 0; turn < 5; turn++) fireEvent.wheel(screen.getByTestId('list'), { deltaY: 100 });
  swipe();
  expect(loadMoreHandler).toHaveBeenCalledTimes(1);

  rerender(listOf(20));
  swipe();
  expect(loadMoreHandler).toHaveBeenCalledTimes(2);
  act(() => list.current!.setLoading());
  swipe();
  expect(loadMoreHandler).toHaveBeenCalledTimes(3);

  rerender(listOf(20, true));
  swipe();
  expect(loadMoreHandler).toHaveBeenCalledTimes(3);
  rerender(listOf(20));
  swipe();
  expect(loadMoreHandler).toHaveBeenCalledTimes(4);
});
