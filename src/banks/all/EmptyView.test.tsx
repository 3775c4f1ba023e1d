/*
 * Clicks the hint, not the line that invites a start, and expects the surrounding Pressable to
 * report it once.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { EmptyView } from './EmptyView';

test('a tap anywhere begins to add the first bank', () => {
  const begin = vi.fn();
  render(<EmptyView onPress={begin} />);
  screen.getByText('از اینجا شروع کنید');
  fireEvent.click(screen.getByText('هنوز بانکی اضافه نکرده‌اید'));
  expect(begin).toHaveBeenCalledOnce();
});
