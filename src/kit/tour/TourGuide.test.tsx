/*
 * Renders a tour of two steps, presses its buttons by name and checks which of the two callbacks
 * were called, and how often.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { i18n } from '@/foundation';
import { Navigation } from '@/native';
import { TourGuide } from './TourGuide';

afterEach(cleanup);

test('a tour tells once whether it was seen to its end or left before', () => {
  // Without a layout no zone would be in sight.
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(10);
  vi.spyOn(Navigation, 'dismissOverlay').mockResolvedValue();
  // Both steps light the body, which is in the document before anything is rendered, as the tour
  // picks its steps when it is constructed.
  const zone = { current: document.body as never };
  const steps = [
    { zone, text: 'one' },
    { zone, text: 'two' },
  ];
  const { skip, next, finish } = i18n.homeScreen.tourGuide;
  const told: string[] = [];
  const press = (...names: string[]) => {
    render(
      <TourGuide componentId="tour" steps={steps} onStop={() => told.push('stop')} onSkip={() => told.push('skip')} />,
    );
    for (const name of names) fireEvent.click(screen.getByRole('button', { name }));
    cleanup();
  };
  // The tooltip is still there after the first press, so the second one reaches a tour that is
  // already closing and must add nothing.
  press(skip, skip);
  expect(told).toEqual(['skip']);
  press(next, finish);
  expect(told).toEqual(['skip', 'stop']);
});
