/*
 * Checks who holds the chosen account: the picker's own state when no owner passes one, and the
 * owner's prop otherwise.
 */
import { act, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { SourcePicker } from './SourcePicker';
import { ownRecord } from './ownRecords';

const bank = new Bank(3, 'SABCIR', 'سامان');
const card = ownRecord({ type: 'CARD', value: '6219861000000001', bank });
const deposit = ownRecord({ type: 'DEPOSIT', value: '100-1', bank, depositGroupType: 'JARI_ACCOUNT' });

test('the field keeps the chosen account itself, unless its owner does', () => {
  const picker = createRef<InstanceType<typeof SourcePicker>>();
  const { rerender } = render(<SourcePicker ref={picker} placeholder="مبدا" />);
  screen.getByText('مبدا');
  act(() => picker.current!.setSelectedDestination(card));
  expect(picker.current!.getSelectedSource()).toBe(card);
  // Under a card stands its bank, under a deposit its kind.
  screen.getByText('سامان');

  const onSetSelectedContact = vi.fn();
  rerender(<SourcePicker ref={picker} selectedContact={deposit} onSetSelectedContact={onSetSelectedContact} />);
  screen.getByText('سپرده جاری');
  // The state still holds the card from the first half, yet the prop wins. The new choice goes to
  // the callback alone, and as the test doesn't pass it back as `selectedContact`, the picker goes
  // on reporting the deposit.
  act(() => picker.current!.setSelectedDestination(card));
  expect(onSetSelectedContact).toHaveBeenCalledWith(card);
  expect(picker.current!.getSelectedSource()).toBe(deposit);
});
