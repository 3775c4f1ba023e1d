import { useRef } from 'react';
import { Const } from '@/foundation';
import {
  type PieSlice,
  bankSlices,
  creditSummerySlices,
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
type Items<Type extends PieType> = Parameters<Builders[Type]>[0] | null | undefined;
/** Only group expenses need them: names and colours of their categories. */
type Categories = Parameters<typeof sorvanikSlices>[1];

/**
 * The slices of a chart, for a component that draws it. The last ones stay while there are no items; `error` says that
 * some couldn't be read.
 */
export function useDataBuilder<Type extends PieType>(items: Items<Type>, type: Type, categories: Categories = []) {
  const last = useRef<{ pieData: PieSlice[] | null; error: boolean }>({ pieData: null, error: false });
  if (!items) return last.current;
  const build = builders[type] as (items: unknown, categories: Categories) => PieSlice[];
  try {
    last.current = { ...last.current, pieData: build(items, categories) };
  } catch {
    last.current = { pieData: null, error: true };
  }
  return last.current;
}

/** The colours of the same slices, in their order. */
export function useColorBuilder<Type extends PieType>(items: Items<Type>, type: Type, categories?: Categories) {
  const { pieData } = useDataBuilder(items, type, categories);
  return { colors: pieData && getColorFromExistedData(pieData) };
}

const totals = {
  [bank]: totalOf,
  [sorvanik]: (expenses: { totalAmount: number }[]) => expenses.reduce((sum, { totalAmount }) => sum + totalAmount, 0),
};

/** The sum of what such a chart is about. The last one stays while there are no items. */
export function useTotalAmountCalculator<Type extends keyof typeof totals>(
  items: Parameters<(typeof totals)[Type]>[0] | null | undefined,
  type: Type,
) {
  const total = useRef(0);
  if (items) total.current = (totals[type] as (items: unknown) => number)(items);
  return { total: total.current };
}
