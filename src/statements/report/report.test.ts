/*
 * Stubs the report service with pages that have `hasMoreItem: true`, starts a report narrowed to
 * one choice, asks for one more page, and compares what both requests were given: offset, kinds of
 * payment, kinds of source and tracking number.
 */
import { expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { createReport, typeOptions } from './report';

test('every page is asked for as the chips say, "credit" by what has paid', async () => {
  const ask = vi.spyOn(Services.transaction, 'report');
  ask.mockImplementation(async ({ offset }) => ({
    transactions: [{ id: offset }] as never,
    hasMoreItem: true,
  }));
  // Clearing the recorded calls keeps one label's requests out of the next result. The offsets
  // step by the page length, from 0 to 0 + 30.
  const types = async (label: string) => {
    ask.mockClear();
    const report = createReport();
    await report.start({ transactionType: typeOptions().find((option) => option.label === label), trackingNumber: '' });
    await report.more();
    return ask.mock.calls.map(([{ offset, transferTypes, transferSourceTypes, trackingNumber }]) => [
      offset,
      transferTypes,
      transferSourceTypes,
      trackingNumber,
    ]);
  };
  expect(await types('CREDIT_WITHDRAW')).toEqual([
    [0, null, ['CREDIT'], null],
    [30, null, ['CREDIT'], null],
  ]);
  expect(await types('BILL_PAYMENT')).toEqual([
    [0, ['BILL_PAYMENT', 'BILL_PAYMENT_REVERSE'], null, null],
    [30, ['BILL_PAYMENT', 'BILL_PAYMENT_REVERSE'], null, null],
  ]);
});
