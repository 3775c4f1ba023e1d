import { render } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { AdvancedFilter, type FilterBar } from '@/kit/filters/AdvancedFilter';
import { createFilterConfig } from '@/kit/filters/FilterConfig';
import { Services } from '@/services';
import { createReport, typeOptions, wantedBy } from './report';

test('every page is asked for as the chips say, "credit" by what has paid', async () => {
  const ask = vi.spyOn(Services.transaction, 'report');
  ask.mockImplementation(async ({ offset }) => ({
    transactions: [{ id: offset }] as never,
    hasMoreItem: true,
  }));
  const types = async (label: string) => {
    ask.mockClear();
    const report = createReport();
    const option = typeOptions().find((each) => each.label === label)!;
    const bar = createRef<FilterBar>();
    render(
      <AdvancedFilter
        ref={bar}
        filterConfig={createFilterConfig({ transactionTypes: [{ ...option, active: true }] })}
        onApply={() => {}}
      />,
    );
    await report.start(wantedBy(bar.current!));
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
