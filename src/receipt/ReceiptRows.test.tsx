/*
 * Renders rows with awkward values and looks for the exact texts. `getByText` throws when a text
 * is missing, so it is the assertion itself.
 */
import { render, screen } from '@testing-library/react';
import { test, vi } from 'vitest';
import { ReceiptRows } from './ReceiptRows';

test('a number that the server sends as such is drawn, and one of sixteen digits does not pass for a card', () => {
  // Below 2^53, so the number keeps all its digits when it is made into text.
  const value = 1_405_100_200_001_234;
  render(
    <ReceiptRows
      items={[
        { label: 'شماره پیگیری', value },
        { label: 'شبا', value: 'IR120620000000123456789012' },
      ]}
    />,
  );
  screen.getByText('۱۴۰۵۱۰۰۲۰۰۰۰۱۲۳۴');
  screen.getByText('IR۱۲ ۰۶۲۰ ۰۰۰۰ ۰۰۱۲ ۳۴۵۶ ۷۸۹۰ ۱۲');
});

test('a row that cannot be drawn takes no other one with it', () => {
  // React reports an error caught by a boundary on the console too.
  vi.spyOn(console, 'error').mockReturnValue();
  // No text can be made of it.
  const value = Object.create(null) as string;
  render(
    <ReceiptRows
      items={[
        { label: 'بابت', value },
        { label: 'شماره پیگیری', value: '12' },
      ]}
    />,
  );
  screen.getByText('۱۲');
});
