import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { Const, StorageUtils } from '@/foundation';
import type { PieSlice } from '@/kit/charts/slices';
import { Banks } from '@/model/Banks';

const { amountLastUpdateChartData, amountLastUpdateTotalAmount } = Const.storageKeys;

interface Snapshot {
  slices: PieSlice[];
  total: number;
}

/** The last chart and total that were complete, if they can be read. */
async function read(): Promise<Snapshot | undefined> {
  try {
    const chart = JSON.parse((await StorageUtils.getItem(amountLastUpdateChartData)) ?? 'null') as {
      data: PieSlice[];
    } | null;
    const total = await StorageUtils.getItem(amountLastUpdateTotalAmount);
    return chart?.data?.length && total ? { slices: chart.data, total: Number(total) } : undefined;
  } catch {
    return undefined;
  }
}

/** No bank has brought its balance, and not only because the person has to let the app in again. */
function noneAnswered() {
  const added = Banks.getBanks({ added: true });
  return (
    !Banks.getInstance().reload &&
    added.every(({ hasError }) => hasError) &&
    added.some(({ refreshTokenIsValid }) => refreshTokenIsValid)
  );
}

/** What the person owned when all was last well. It stands in while the balances can't be had. */
export class LastAssets {
  shown?: Snapshot | undefined = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Answers how to stop. */
  watch() {
    const stops = [
      reaction(noneAnswered, (none) => none && void this.show()),
      // Whoever loads the balances: what comes now is newer.
      reaction(
        () => Banks.getInstance().reload,
        (reload) => reload && this.hide(),
      ),
      // The money of a bank that was taken off the list is not shown on.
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
      if (!Banks.getInstance().reload) this.shown = snapshot;
    });
  }

  hide() {
    this.shown = undefined;
  }

  /** The chart and the total go together: a new one beside an old one would be wrong about the person's money. */
  keep({ slices, total }: Snapshot) {
    const chart = { data: slices, colors: slices.map(({ color }) => color) };
    void StorageUtils.setItem(amountLastUpdateChartData, JSON.stringify(chart));
    void StorageUtils.setItem(amountLastUpdateTotalAmount, total);
  }
}
