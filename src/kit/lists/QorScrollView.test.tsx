/*
 * Checks how far `scrollIntoView` scrolls for targets in various places. Positions are set by hand
 * and `scroll` is a mock, so each case tests the arithmetic alone. In the last case the end is 700
 * - 576 = 124 too low, and 200 + 124 gives 324.
 */
import { render } from '@testing-library/react';
import { createRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import { expect, test, vi } from 'vitest';
import { QorScrollView } from './QorScrollView';

const view = createRef<QorScrollView>();
const target = createRef<ViewInstance>();
const place = (element: object, top: number, bottom: number) =>
  Object.assign(element, { getBoundingClientRect: () => ({ top, bottom }) });

// The view is 500 high and starts at 100; with the margin a target is in sight from 124 to 576.
test.each([
  ['in sight', 10, 124, 576, undefined],
  ['below', 10, 500, 600, 34],
  ['just above the start', 10, 94, 200, 0],
  ['above', 200, 94, 200, 170],
  ['too high for the view', 200, 0, 700, 324],
])('a target that is %s', (_, offset, top, bottom, result) => {
  render(
    <QorScrollView ref={view}>
      <View ref={target} />
    </QorScrollView>,
  );
  // Replaced after rendering, because `box` has no element before that.
  const scroll = vi.fn();
  place(Object.assign(view.current!.box!, { scroll, scrollTop: offset }), 100, 600);
  place(target.current!, top, bottom);
  view.current!.scrollIntoView(target.current);
  expect(scroll.mock.calls[0]?.[0]?.top).toBe(result);
});
