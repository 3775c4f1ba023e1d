import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { Const, StorageUtils } from '@/foundation';
import type { PieSlice } from '@/kit/charts/slices';
import { Banks } from '@/model/Banks';

const { amountLastUpdateChartData, amountLastUpdateTotalAmount } = Const.storageKeys;

interface Snapshot {
  slices: PieSlice[];
  total: number;
  /** Ids of the banks that the total lacks. */
  missing: number[];
}

/** Reads the stored chart and total. */
async function read(): Promise<Snapshot | undefined> {
  try {
    const chart = JSON.parse((await StorageUtils.getItem(amountLastUpdateChartData)) ?? 'null') as {
      data: PieSlice[];
      missing?: number[];
    } | null;
    const total = await StorageUtils.getItem(amountLastUpdateTotalAmount);
    if (!chart?.data?.length || !total) return undefined;
    return { slices: chart.data, total: Number(total), missing: chart.missing ?? [] };
  } catch {
    return undefined;
  }
}

/** All banks are in error, and at least one of them can be loaded again without a new authorisation. */
function noneAnswered() {
  const added = Banks.getBanks({ added: true });
  return (
    !Banks.getInstance().isIncomplete &&
    added.every(({ hasError }) => hasError) &&
    added.some(({ refreshTokenIsValid }) => refreshTokenIsValid)
  );
}

/** The last complete chart and total. They are stored, and shown while the balances can't be loaded. */
export class LastAssets {
  shown?: Snapshot = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Shows and hides the stored assets as the banks change. The result ends that. */
  watch() {
    const stops = [
      reaction(noneAnswered, (none) => none && void this.show()),
      // A load has begun: its balances will be newer.
      reaction(
        () => Banks.getInstance().isIncomplete,
        (isIncomplete) => isIncomplete && this.hide(),
      ),
      // A bank was deleted: its money must not be shown any more.
      reaction(
        () => Banks.getAddedBanksId().length,
        (now, before) => now < before && this.hide(),
      ),
    ];
    return () => stops.forEach((stop) => stop());
  }

  async show() {
    const snapshot = await read();
    runInAction(() => {
      if (!Banks.getInstance().isIncomplete) this.shown = snapshot;
    });
  }

  hide() {
    this.shown = undefined;
  }

  /** Stores both at once, for a new chart beside an old total would contradict it. */
  keep({ slices, total, missing }: Snapshot) {
    const chart = { data: slices, colors: slices.map(({ color }) => color), missing };
    void StorageUtils.setItem(amountLastUpdateChartData, JSON.stringify(chart));
    void StorageUtils.setItem(amountLastUpdateTotalAmount, total);
  }
}
