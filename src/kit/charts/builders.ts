import { useRef } from 'react';
import { Const, getTheme } from '@/foundation';
import {
  type PieSlice,
  bankSlices,
  creditSummerySlices,
  faintSuccess,
  getColorFromExistedData,
  pfmSlices,
  sorvanikSlices,
  totalOf,
} from './slices';

const { bank, pfm, sorvanik, creditSummery, creditMain } = Const.pie.type;

/** How the slices of each kind of chart are made of what it is about. */
const builders = {
  [bank]: bankSlices,
  [pfm]: pfmSlices,
  [sorvanik]: sorvanikSlices,
  [creditSummery]: creditSummerySlices,
  /** The parts of a credit line are slices from the start. */
  [creditMain]: (parts: PieSlice[]) => parts,
};
type Builders = typeof builders;
type PieType = keyof Builders;
/** Stands in place of items where there is nothing to draw, such as after a failed request. */
type NoData = readonly [-1];
type Items<Type extends PieType> = Parameters<Builders[Type]>[0] | NoData | null | undefined;
/** Only group expenses need them: names and colours of their categories. */
type Categories = Parameters<typeof sorvanikSlices>[1];

const isNoData = (items: unknown) => Array.isArray(items) && items.length === 1 && items[0] === -1;
const fullRing = (): PieSlice => ({ value: 100, label: '', bankId: -1, color: getTheme().general.primary });

/**
 * The slices of a chart, for a component that draws it. The last ones stay while there are no items; `error` says that
 * some couldn't be read.
 */
export function useDataBuilder<Type extends PieType>(items: Items<Type>, type: Type, categories: Categories = []) {
  const last = useRef<{ pieData: PieSlice[] | null; error: boolean }>({ pieData: null, error: false });
  if (!items) return last.current;
  const build = builders[type] as (items: unknown, categories: Categories) => PieSlice[];
  try {
    last.current = { ...last.current, pieData: isNoData(items) ? [fullRing()] : build(items, categories) };
  } catch {
    last.current = { pieData: null, error: true };
  }
  return last.current;
}

/** The colours of the same slices, in their order. */
export function useColorBuilder<Type extends PieType>(items: Items<Type>, type: Type, categories?: Categories) {
  const { pieData } = useDataBuilder(items, type, categories);
  if (isNoData(items)) return { colors: [type === bank ? faintSuccess() : getTheme().background.surface] };
  return { colors: pieData && getColorFromExistedData(pieData) };
}

const totals = {
  [bank]: totalOf,
  [sorvanik]: (expenses: { totalAmount: number }[]) => expenses.reduce((sum, { totalAmount }) => sum + totalAmount, 0),
};

/** The sum of what such a chart is about. The last one stays while there are no items, or if one lacks its amount. */
export function useTotalAmountCalculator<Type extends keyof typeof totals>(
  items: Parameters<(typeof totals)[Type]>[0] | NoData | null | undefined,
  type: Type,
) {
  const total = useRef(0);
  const sumOf = totals[type] as (items: unknown) => number;
  try {
    if (items) total.current = isNoData(items) ? 0 : sumOf(items);
  } catch {
    // An item lacks its amount.
  }
  return { total: total.current };
}
