import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, StorageUtils } from '@/foundation';
import { onBankArrived } from '@/banks';
import { AssetChart, type StoredAssetChart } from '@/kit/charts/AssetChart';
import type { PieSlice } from '@/kit/charts/slices';
import { Banks } from '@/model/Banks';
import { AssetsDescription, type Selection } from './AssetsDescription';
import { BalanceLoad } from './BalanceLoad';
import { chartItems, creditAssets, healthyBanks, totalOf } from './assets';

const { amountLastUpdateChartData, amountLastUpdateTotalAmount } = Const.storageKeys;

interface Snapshot {
  chart: StoredAssetChart;
  total: number;
}

/** The last chart and total that were complete, if they can be read. */
async function readSnapshot(): Promise<Snapshot | undefined> {
  try {
    const chart = JSON.parse((await StorageUtils.getItem(amountLastUpdateChartData)) ?? 'null') as StoredAssetChart;
    const total = await StorageUtils.getItem(amountLastUpdateTotalAmount);
    return chart?.data?.length && total ? { chart, total: Number(total) } : undefined;
  } catch {
    return undefined;
  }
}

interface State {
  selection?: Selection | undefined;
  /** Shown while the balances can't be loaded. */
  snapshot?: Snapshot | undefined;
}

/** All that the person owns: the sum, and how it is spread over banks and credit lines. */
export const TotalAssetsWidget = observer(
  class TotalAssetsWidget extends Component<{ onAddBankPress: () => void }, State> {
    override state: State = {};
    chart = createRef<InstanceType<typeof AssetChart>>();
    balances = new BalanceLoad({
      answered: () => this.state.snapshot && this.setState({ snapshot: undefined }),
      failed: () => void this.restore(),
    });
    stopListening?: () => void;
    kept = 0;

    override componentDidMount() {
      this.balances.start();
      this.stopListening = onBankArrived(({ id, name, balances: { withdrawalBalance: value } }) => {
        this.chart.current?.addedBank(id);
        this.select({ bankId: id, label: name, value, mainValue: value, color: '' });
      });
    }

    override componentDidUpdate() {
      this.keepTotal();
    }

    override componentWillUnmount() {
      this.balances.stop();
      this.stopListening?.();
    }

    async restore() {
      this.setState({ snapshot: await readSnapshot() });
    }

    /** Only a complete sum is worth keeping. */
    keepTotal() {
      const banks = healthyBanks();
      const total = totalOf([...banks, ...creditAssets()]);
      if (this.state.snapshot || this.isIncomplete() || !banks.length || !total || total === this.kept) return;
      this.kept = total;
      void StorageUtils.setItem(amountLastUpdateTotalAmount, String(total));
    }

    isIncomplete = () =>
      Banks.getInstance().reload || Banks.hasBanks({ reload: true, hasError: false, refreshTokenIsValid: true });

    select = (slice?: PieSlice, grouped?: PieSlice[]) =>
      this.setState({ selection: slice && { slice, ...(grouped && { grouped }) } });

    selectOnStory(item: { id?: number; companyId?: number } | unknown[]) {
      this.select(this.chart.current?.selectStory(item));
    }

    deselectChart = () => {
      this.chart.current?.onSelectArea();
      this.select();
    };

    override render() {
      const { snapshot, selection } = this.state;
      const healthy = healthyBanks();
      const credits = creditAssets();
      const isIncomplete = this.isIncomplete();
      const isLoading = isIncomplete && !healthy.length && !credits.length && !snapshot;
      return (
        <View style={styles.widget}>
          <Pressable tabIndex={-1} onPress={this.deselectChart} style={styles.words}>
            <AssetsDescription
              assets={[...healthy, ...credits]}
              hasCredit={credits.length > 0}
              selection={selection}
              storedTotal={snapshot?.total}
              isLoading={isLoading}
              isIncomplete={isIncomplete}
              onAddBankPress={this.props.onAddBankPress}
            />
          </Pressable>
          <AssetChart
            ref={this.chart}
            data={chartItems()}
            stored={snapshot?.chart}
            hasBanks={healthy.length > 0}
            loading={isLoading}
            bankIsLoading={isIncomplete}
            onPiecesSelect={this.select}
          />
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  widget: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Const.screenWidth / 2.4,
    paddingHorizontal: 20,
    marginTop: 10,
    gap: 12,
  },
  words: { flex: 1, minWidth: 0 },
});
