/*
 * Checks that a ticket answer counts only for the amount it was asked for. Two requests are left
 * open with different amounts and answered in order, and `ticketExpires` in the preview shows
 * which one was accepted.
 */
import { cleanup, render } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { Amount } from '@/kit/fields/Amount';
import { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { Services } from '@/services';
import { PaymentForm } from './PaymentForm';
import { PreviewSharedState } from './PreviewSharedState';

afterEach(cleanup);

test('a ticket that comes late, for another amount, holds up nobody who needs a new one', async () => {
  // Resolvers of the open requests, in the order they were made.
  const answers: (() => void)[] = [];
  vi.spyOn(Services.transfer, 'generateTicket').mockImplementation(
    () => new Promise((resolve) => answers.push(() => resolve())),
  );
  const preview = new PreviewSharedState(new MyselfContactInfo(), new ContactInfo(), new Amount(1));
  const party = { bankId: 3, title: '', value: { depositNumber: '1' } };
  preview.sourceParty.value = party;
  preview.destinationParty.value = party;
  preview.types.value = [{ type: 'DEPOSIT_TO_DEPOSIT_TRANSFER' }];
  const form = createRef<InstanceType<typeof PaymentForm>>();
  render(<PaymentForm ref={form} preview={preview} />);

  const late = form.current!.requestTicket();
  // Replaces the amount while the first request is still open, which makes that request outdated.
  preview.amount = new Amount(2);
  const wanted = form.current!.requestTicket();
  answers[0]!();
  await late;
  // The answer for amount 1 must not start a lifetime, or the ticket for amount 2 would seem to be
  // there already.
  expect(preview.ticketExpires).toBeUndefined();
  answers[1]!();
  await wanted;
  expect(preview.ticketExpires).toBeGreaterThan(Date.now());
});
