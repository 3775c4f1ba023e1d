/*
 * Picks another year in the opened sheet and checks which month and year the owner is told.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import type { ModalOptions, Sheet } from '@/foundation';
import { Navigation } from '@/native';
import { TimeFrame } from './TimeFrame';

test('who goes from the end of last year to this one sees a month that has begun', () => {
  vi.setSystemTime(new Date(2026, 3, 5)); // 16 Farvardin 1405
  // The overlay's content is drawn into the same document, so that the year cards can be clicked.
  // Its `close` only has to exist, as `choose` calls it last.
  vi.spyOn(Navigation, 'showOverlay').mockImplementation(async (_, options) => {
    render((options as ModalOptions).innerView!({ close: () => true } as unknown as Sheet));
    return '';
  });
  const chosen = vi.fn();
  render(<TimeFrame selectedMonth={12} selectedYear={1404} refreshItemList={chosen} />);
  fireEvent.click(screen.getByRole('button', { name: /۱۴۰۴/ }));
  fireEvent.click(screen.getByText('۱۴۰۵'));
  expect(chosen).toHaveBeenCalledWith({ month: 1, year: 1405 });
  vi.useRealTimers();
});
