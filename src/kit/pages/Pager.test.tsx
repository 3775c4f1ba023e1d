/*
 * Checks with a faked width and faked scrolling that Pager returns to the page given to `go` until
 * a touch releases it.
 */
import { act, fireEvent, render } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Pager } from './Pager';

const width = 390;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('the chosen page stays until the person moves the pages, and only the shown one can be pressed', () => {
  const pager = createRef<Pager>();
  const { getByText } = render(
    <Pager ref={pager}>
      <p>cards</p>
      <p>deposits</p>
    </Pager>,
  );
  const box = pager.current!.box.current!;
  // The test DOM lays nothing out, and with a width of 0 `settle` returns at once.
  Object.defineProperty(box, 'clientWidth', { value: width });
  const scroll = (left: number) => {
    box.scrollLeft = left;
    fireEvent.scroll(box);
  };
  box.scrollTo = ((to: ScrollToOptions) => scroll(to.left!)) as typeof box.scrollTo;
  // Long enough for a correction: `settle` runs 120 ms after the scroll, calls `go` again, and
  // settles 1000 ms later.
  const rest = () => act(() => void vi.advanceTimersByTime(5000));
  const canPress = (text: string) => !getByText(text).closest('[aria-hidden]');

  act(() => pager.current!.go(0));
  rest();
  scroll(0);
  rest();
  // Page 0 of two lies one width to the left: -(1 - 0) * 390 = -390.
  expect([box.scrollLeft, canPress('cards'), canPress('deposits')]).toEqual([-width, true, false]);

  fireEvent.touchStart(box);
  scroll(0);
  rest();
  expect([box.scrollLeft, canPress('cards'), canPress('deposits')]).toEqual([0, false, true]);
});
