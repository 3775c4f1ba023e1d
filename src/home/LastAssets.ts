import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { Const, StorageUtils } from '@/foundation';
import type { PieSlice } from '@/kit/charts/slices';
import { Banks } from '@/model/Banks';
import { healthyBanks, missingBanks, missingCredits } from './assets';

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

/** The balances couldn't be loaded, and so those that are known may be fewer than those that were shown last. */
function isNeeded() {
  const { isIncomplete, loadFailed } = Banks.getInstance();
  if (isIncomplete) return false;
  if (!healthyBanks().length) return loadFailed || Banks.hasBanks({ added: true, refreshTokenIsValid: true });
  return loadFailed && missingBanks().length + missingCredits().length > 0;
}

/** The chart and total that were shown last. They are stored, and shown again while balances can't be loaded. */
export class LastAssets {
  shown?: Snapshot = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Shows and hides the stored assets as the banks change. The result ends that. */
  watch() {
    const stops = [
      reaction(isNeeded, (isNeeded) => (isNeeded ? void this.show() : this.hide())),
      // The money of a deleted bank has been taken out of what is stored.
      reaction(
        () => Banks.getAddedBanksId().length,
        () => this.shown && void this.show(),
      ),
    ];
    return () => stops.forEach((stop) => stop());
  }

  private async show() {
    const snapshot = await read();
    runInAction(() => {
      if (isNeeded()) this.shown = snapshot;
    });
  }

  private hide() {
    this.shown = undefined;
  }

  /** Stores both at once, for a new chart beside an old total would contradict it. */
  keep({ slices, total, missing }: Snapshot) {
    if (isNeeded()) return;
    const chart = { data: slices, colors: slices.map(({ color }) => color), missing };
    void StorageUtils.setItem(amountLastUpdateChartData, JSON.stringify(chart));
    void StorageUtils.setItem(amountLastUpdateTotalAmount, total);
  }
}
