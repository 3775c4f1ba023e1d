/*
 * Checks what is sent to stubbed services, not what is drawn. The first test renders a real filter
 * bar with one active type and follows the choice through `wantedBy` into the requests. The second
 * runs the report and the statement list through the same calls, to see when each reads its
 * filters anew.
 */
import { render } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { AdvancedFilter, type FilterBar } from '@/kit/filters/AdvancedFilter';
import { createFilterConfig } from '@/kit/filters/FilterConfig';
import { Services } from '@/services';
import { createStatement } from '../deposit/statement';
import { createReport, typeOptions, wantedBy } from './report';

test('every page is asked for as the chips say, "credit" by what has paid', async () => {
  const ask = vi.spyOn(Services.transaction, 'report');
  ask.mockImplementation(async ({ offset }) => ({
    transactions: [{ id: offset }] as never,
    hasMoreItem: true,
  }));
  const types = async (label: string) => {
    ask.mockClear();
    const option = typeOptions().find((each) => each.label === label)!;
    const bar = createRef<FilterBar>();
    render(
      <AdvancedFilter
        ref={bar}
        filterConfig={createFilterConfig({ transactionTypes: [{ ...option, active: true }] })}
        onApply={() => {}}
      />,
    );
    // The bar is read inside the callback, after `render` has filled the ref.
    const report = createReport(() => wantedBy(bar.current!));
    await report.start();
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

test.each([
  ['the report', createReport],
  ['a statement', createStatement],
])(
  '%s reaches until now each time that it is loaded again, and its next pages as far as the first one',
  async (_, create) => {
    const asked: unknown[] = [];
    const answer = async ({ toDate }: { toDate?: string | null }) => {
      // `push` returns the new length, so the rows get the ids 1, 2 and 3 and no page repeats a
      // row. Both list names are filled because the two services name their rows differently.
      const rows = [{ id: asked.push(toDate), statementId: asked.length }] as never;
      return { transactions: rows, statementDtoList: rows, hasMoreItem: true };
    };
    vi.spyOn(Services.transaction, 'report').mockImplementation(answer);
    vi.spyOn(Services.deposit.statement, 'list').mockImplementation(answer);
    // Counts how often the filters are read: `toDate` changes with each reading.
    let now = 0;
    const list = create(() => ({ toDate: `${++now} o'clock` }) as never);
    await list.start();
    await list.more();
    await list.refresh();
    // `more` repeats the first reading, so its offset still counts within the same period;
    // `refresh` takes a second one.
    expect(asked).toEqual(["1 o'clock", "1 o'clock", "2 o'clock"]);
  },
);
