/*
 * Presses the copy button of a card and of deposits with and without an IBAN, and compares what
 * reaches the clipboard helper.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ClipboardUtils } from '@/foundation';
import { ownRecord } from '@/accounts/sources/ownRecords';
import { MySelfRow } from './MySelfRow';

test('others are given what they can pay to: the number of a card, an IBAN, or a deposit number without one', () => {
  const copy = vi.spyOn(ClipboardUtils, 'set').mockResolvedValue();
  for (const account of [
    ownRecord({ type: 'CARD', value: '6219861000000001', iban: 'IR1' }),
    ownRecord({ type: 'DEPOSIT', value: '100-1', iban: 'IR1' }),
    ownRecord({ type: 'DEPOSIT', value: '100-2' }),
  ]) {
    // Each row is unmounted before the next one, since getByRole fails when it finds more than one
    // copy button.
    const { unmount } = render(<MySelfRow item={account} onSelect={() => {}} />);
    fireEvent.click(screen.getByRole('button', { name: 'کپی' }));
    unmount();
  }
  expect(copy.mock.calls.map(([text]) => text)).toEqual(['6219861000000001', 'IR1', '100-2']);
});
