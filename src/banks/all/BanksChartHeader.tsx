import { observer } from 'mobx-react';
import type { Ref } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Const, TestIds, getTheme } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { MissingBanks } from '@/kit/MissingBanks';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { css } from '@/kit/css';
import { BarChart, type BarChartItem } from '@/kit/charts/BarChart';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { type Asset, resolveChartData } from './assets';

const CHART_AREA_EXPANDED = Const.barChartNormalHeight - 60;
const CHART_AREA_MINIMIZED = 55;
/** So far the list is scrolled until the chart has shrunk to a strip. */
export const CHART_COLLAPSE_RANGE = CHART_AREA_EXPANDED - CHART_AREA_MINIMIZED;

const { amountChart } = TestIds.bankScreen;

interface Props {
  /** Its style `--collapsed` says how far the chart has shrunk: from 0, for not at all, to 1. */
  ref: Ref<HTMLElement>;
  assets: Asset[];
  /** The banks that the total lacks. */
  missing: Bank[];
  /** Some bank has yet to answer. */
  isLoading: boolean;
  /** A bar is held. */
  onItemSelect: (item: BarChartItem) => void;
  onItemDeSelect: () => void;
}

/** The total and its parts. It stays at the top of the list, where its chart makes room as the list is scrolled. */
export const BanksChartHeader = observer(function BanksChartHeader(props: Props) {
  const { ref, assets, missing, isLoading, onItemSelect, onItemDeSelect } = props;
  const data = resolveChartData(assets);
  const total = assets.reduce((sum, { balances }) => sum + balances.withdrawalBalance, 0);
  return (
    <View ref={ref as never} style={styles.header}>
      <QorView style={styles.cover}>
        <CardView testId={amountChart.id} style={styles.card}>
          {data.length || !isLoading ? (
            <>
              <View style={styles.total}>
                <AmountView
                  amount={total}
                  currency={Banks.getInstance().balances.currency || Const.currency.IRR}
                  currencyActive
                  maskable
                  testIdCollection={amountChart.amountView}
                />
                {isLoading && <ActivityIndicator size={14} color={getTheme().text.success} style={styles.spinner} />}
              </View>
              <MissingBanks banks={missing} />
              <View style={styles.bars}>
                <BarChart data={data} testIdCollection={amountChart.barChart} {...{ onItemSelect, onItemDeSelect }} />
              </View>
              <View style={styles.strip}>{data.length > 0 && <BarChart data={data} horizontal />}</View>
            </>
          ) : (
            <SkeletonChart />
          )}
        </CardView>
      </QorView>
    </View>
  );
});

const SkeletonChart = () => (
  <>
    <QorSkeletonLine width={120} height={30} radius={20} />
    <View style={[styles.bars, styles.skeleton]}>
      {[60, 50, 80].map((height) => (
        <QorSkeletonLine key={height} width={45} height={height} radius={10} />
      ))}
    </View>
  </>
);

/** What has one value at first, and another once the chart is a strip. */
const between = (first: number, last: number, unit = '') =>
  `calc(${first}${unit} + ${last - first}${unit} * var(--collapsed, 0))`;

const styles = StyleSheet.create({
  // It keeps its height, or the list would move by itself while it is scrolled: what the chart loses is added below.
  header: css({
    position: 'sticky',
    top: 0,
    zIndex: 1,
    pointerEvents: 'box-none',
    paddingBottom: between(0, CHART_COLLAPSE_RANGE, 'px'),
  }),
  // The rows disappear behind it.
  cover: { paddingHorizontal: Const.screenPaddingHorizontal },
  card: { alignItems: 'center', paddingHorizontal: 0, overflow: 'hidden' },
  total: { maxWidth: '80%', minHeight: 30, justifyContent: 'center' },
  spinner: { position: 'absolute', start: '100%' },
  bars: css({
    width: '100%',
    overflow: 'hidden',
    height: between(CHART_AREA_EXPANDED, 0, 'px'),
    opacity: between(1, 0),
  }),
  strip: css({
    width: '95%',
    justifyContent: 'center',
    height: between(0, CHART_AREA_MINIMIZED, 'px'),
    opacity: between(0, 1),
  }),
  skeleton: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', gap: 10 },
});
