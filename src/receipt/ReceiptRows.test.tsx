import { render, screen } from '@testing-library/react';
import { test } from 'vitest';
import { ReceiptRows } from './ReceiptRows';

test('a number that the server sends as such is drawn, and one of sixteen digits does not pass for a card', () => {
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
