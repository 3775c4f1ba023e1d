/*
 * Tests the way from raw items to what a chart draws: merging or enlarging small slices, building
 * slices per kind of chart, and the heights and shares of bars. The builders are plain functions
 * and are called directly, while the hooks are rendered and then rerendered, because what matters
 * there is what they remember between renders. Colours are compared with the theme where they come
 * from it.
 */
import { renderHook } from '@testing-library/react';
import { beforeEach, describe, expect, it } from 'vitest';
import { Const, getTheme, i18n } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { barShares } from './barShares';
import { useColorBuilder, useDataBuilder, useTotalAmountCalculator } from './builders';
import {
  type AssetItem,
  bankSlices,
  creditSummerySlices,
  faintSuccess,
  groupSmallToOthersWithMin,
  type PieSlice,
  pfmSlices,
  smallItemsWithThreshold,
  sorvanikSlices,
} from './slices';

/**
 * Each label is its value as text, so a test can tell an untouched slice from a merged one by its
 * label.
 */
const slices = (...values: number[]) =>
  values.map((value): PieSlice => ({ value, label: String(value), color: '#000' }));
/**
 * Pairs the size a slice is drawn with and the amount it really stands for.
 */
const drawn = (list: PieSlice[]) => list.map(({ value, mainValue }) => [value, mainValue]);

describe('small slices merged into one', () => {
  // Each row holds the values, the expected pairs, and the values that were set apart as small. In
  // the first, 30 and 20 become one slice of 50, drawn as 105, a tenth of the sum 1050. In the
  // second, the lone 30 is drawn as 51.5, 5% of 1030. Ten slices of 3 make 30 of 100, which is
  // large enough to stay as it is.
  it.each([
    [
      [1000, 30, 20],
      [
        [1000, 1000],
        [105, 50],
      ],
      [30, 20],
    ],
    [
      [1000, 30],
      [
        [1000, 1000],
        [51.5, 30],
      ],
      [30],
    ],
    [
      [70, ...Array<number>(10).fill(3)],
      [
        [70, 70],
        [30, 30],
      ],
      Array<number>(10).fill(3),
    ],
    [
      [5, 95],
      [
        [5, 5],
        [95, 95],
      ],
      undefined,
    ],
    [[1000], [[1000, 1000]], undefined],
    [[], [], undefined],
  ])('%j', (values, main, other) => {
    const { mainData, otherData } = groupSmallToOthersWithMin(slices(...values));
    expect(drawn(mainData)).toEqual(main);
    expect(otherData?.map((slice) => slice.value)).toEqual(other);
  });

  it('marks only a merged slice as such', () => {
    // The small slice comes last in the main data, whether it was merged or stands alone.
    const last = (...values: number[]) => groupSmallToOthersWithMin(slices(...values)).mainData.at(-1);
    expect(last(1000, 30, 20)).toMatchObject({ isOther: true, label: i18n.general.other });
    expect(last(1000, 30)).toMatchObject({ label: '30' });
    expect(last(1000, 30)).not.toHaveProperty('isOther');
  });
});

// Here small slices stay separate. Of 1050, both 30 and 20 are drawn as 52.5, which is 5%, and the
// large one gives up the difference: 1000 becomes 945. A negative amount is drawn as 0 but keeps
// its real value beside it.
it.each([
  [
    [1000, 30, 20],
    [
      [945, 1000],
      [52.5, 30],
      [52.5, 20],
    ],
  ],
  [
    [-50, 1000],
    [
      [0, -50],
      [1000, 1000],
    ],
  ],
  [
    [0, 0],
    [
      [0, 0],
      [0, 0],
    ],
  ],
  [[], []],
])('small slices enlarged: %j', (values, expected) => {
  expect(drawn(smallItemsWithThreshold(slices(...values)).mainData)).toEqual(expected);
});

describe('slices of each kind', () => {
  // The banks live in a shared instance, so they are set anew before each test.
  beforeEach(() => Banks.getInstance().setBanks([new Bank(3, 'SABCIR', 'سامان')]));

  it('total assets: only items with a balance, each in its own colour', () => {
    const item = (id: number, withdrawalBalance: number) => ({ id, name: `${id}`, balances: { withdrawalBalance } });
    expect(bankSlices([item(3, 10), item(11, 0), item(99, 5)])).toEqual([
      { value: 10, label: '3', bankId: 3, color: '#00ace7' },
      { value: 5, label: '99', bankId: 99, color: getTheme().general.gray },
    ]);
    expect(bankSlices([item(3, 0)])).toEqual([]);
    // A credit company without a colour of its own has one by its place.
    const company = { ...item(7, 5), isCredit: true };
    // The two empty items leave no slice, and the credit flag puts the id into companyId instead
    // of bankId.
    expect(bankSlices([item(3, 0), item(3, 0), company])).toMatchObject([{ companyId: 7, color: '#865bd4' }]);
  });

  it('as a screen draws them: the last ones stay until others come, and a wrong item is told', () => {
    const categories = [{ id: 1, name: 'food', percentage: 60, color: '#123456' }];
    // Both hooks get the same items, but each keeps its last slices in a ref of its own.
    const { result, rerender } = renderHook(
      ({ items }: { items: typeof categories | null }) => ({
        ...useDataBuilder(items, Const.pie.type.pfm),
        ...useColorBuilder(items, Const.pie.type.pfm),
      }),
      { initialProps: { items: null as typeof categories | null } },
    );
    // Nothing was built yet, so there are no slices and no colours, but this is not an error.
    expect(result.current).toEqual({ pieData: null, colors: null, error: false });
    rerender({ items: categories });
    rerender({ items: null });
    expect(result.current).toMatchObject({ pieData: [{ label: '1', value: 60 }], colors: ['#123456'], error: false });
    // Unlike null in place of the list, a null inside it makes the builder throw. The hook catches
    // that, drops the old slices and sets the error.
    rerender({ items: [null as never] });
    expect(result.current).toEqual({ pieData: null, colors: null, error: true });
  });

  it('the marker for "no data" is one full ring, and a total of 0', () => {
    const { pfm, bank } = Const.pie.type;
    const saman: AssetItem = { name: 'سامان', balances: { withdrawalBalance: 300 } };
    const { result, rerender } = renderHook(
      ({ items }: { items: AssetItem[] | readonly [-1] }) => ({
        ...useTotalAmountCalculator(items, bank),
        slices: useDataBuilder(items, bank).pieData,
        colors: [...useColorBuilder([-1], bank).colors!, ...useColorBuilder([-1], pfm).colors!],
      }),
      { initialProps: { items: [saman] as AssetItem[] | readonly [-1] } },
    );
    // Without balances the sum throws, and the total stays at 300 from the render before.
    rerender({ items: [{ name: 'سامان' } as never] });
    expect(result.current.total).toBe(300);
    // The marker is a real answer, not a lack of items, so it replaces the kept total with 0.
    rerender({ items: [-1] });
    const { general, background } = getTheme();
    expect(result.current).toEqual({
      total: 0,
      slices: [{ value: 100, label: '', bankId: -1, color: general.primary }],
      colors: [faintSuccess(), background.surface],
    });
  });

  it("personal finance: shares can come as texts, and what isn't a number has no slice", () => {
    const category = (id: number, percentage: string | number) => ({ id, name: '', color: '', percentage });
    // The text '40.5' comes out as a number, and 'x' is dropped instead of becoming a slice of
    // NaN.
    expect(pfmSlices([category(1, '40.5'), category(2, 35), category(3, 'x')]).map(({ value }) => value)).toEqual([
      40.5, 35,
    ]);
  });

  it('keeps the last total while there are no items', () => {
    const { result, rerender } = renderHook(
      ({ items }: { items?: { totalAmount: number }[] }) => useTotalAmountCalculator(items, Const.pie.type.sorvanik),
      { initialProps: {} },
    );
    expect(result.current.total).toBe(0);
    rerender({ items: [{ totalAmount: 300 }, { totalAmount: 200 }] });
    // Without items the hook skips the sum and returns the 500 it kept.
    rerender({});
    expect(result.current.total).toBe(500);
  });

  // A adds up to 100 + 200 = 300, the same as B. Of 1000 in all, the shares are 40, 30 and 30, and
  // B goes before A because it first appears later in the list.
  it('group expenses: by category, largest first, of equal ones the last', () => {
    const expenses = [
      ['A', 100],
      ['B', 300],
      ['A', 200],
      ['C', 400],
    ] as const;
    const list = expenses.map(([category, totalAmount]) => ({ category, totalAmount }));
    const categories = ['A', 'B', 'C'].map((name) => ({ name, persianName: `${name}!`, color: `#${name}` }));
    expect(sorvanikSlices(list, categories)).toEqual([
      { label: 'C', name: 'C!', total: 400, value: 40, color: '#C' },
      { label: 'B', name: 'B!', total: 300, value: 30, color: '#B' },
      { label: 'A', name: 'A!', total: 300, value: 30, color: '#A' },
    ]);
  });

  it('credit usage: by amount, each in the colour of its category', () => {
    const amounts = { withdrawAmount: 500, billPaymentAmount: 900, vendorPurchaseAmount: 500 };
    const { vendor, withdraw, bill } = getTheme().summeryCreditColors;
    // The two amounts of 500 show the order of equal ones: vendor comes before withdraw, although
    // it is given after it.
    expect(creditSummerySlices(amounts).map(({ value, color }) => [value, color])).toEqual([
      [900, bill],
      [500, vendor],
      [500, withdraw],
    ]);
  });
});

// Heights are relative to the first value, shares to the sum. With 1000, 0 and -5 the sum is 995,
// so the first share is 100.5%, and the negative one is written as ~0.00%. For -10 and -30 the sum
// is -40, which gives positive shares of 25% and 75%, while both heights stay at the least of 0.2.
it.each([
  [
    [400, 300, 300],
    ['100 40%', '75 30%', '75 30%'],
  ],
  [
    [1000, 0, -5],
    ['100 100.5%', '0.2 0%', '0.2 ~0.00%'],
  ],
  [
    [0, 0],
    ['0.2 0%', '0.2 0%'],
  ],
  [
    [-10, -30],
    ['0.2 25%', '0.2 75%'],
  ],
])('bars for %j', (values, expected) => {
  expect(barShares(values).map(({ height, share }) => `${height} ${share}`)).toEqual(expected);
});
