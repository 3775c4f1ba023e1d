import { observer } from 'mobx-react';
import { Component, type RefObject, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, getTheme } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { MissingBanks } from '@/kit/MissingBanks';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { Spinner } from '@/kit/Spinner';
import { css } from '@/kit/css';
import { BarChart, type BarChartItem } from '@/kit/charts/BarChart';
import { Banks } from '@/model/Banks';
import { type Asset, resolveChartData } from './assets';

const CHART_AREA_EXPANDED = Const.barChartNormalHeight - 60;
const CHART_AREA_MINIMIZED = 55;
/** So far the list is scrolled until the chart has shrunk to a strip. */
export const CHART_COLLAPSE_RANGE = CHART_AREA_EXPANDED - CHART_AREA_MINIMIZED;

const { amountChart } = TestIds.bankScreen;

interface Props {
  assets: Asset[];
  /** What the total lacks. */
  missing: Asset[];
  /** Some bank has yet to answer. */
  isLoading: boolean;
  /** A bar is held. */
  onItemSelect: (item: BarChartItem) => void;
  onItemDeSelect: () => void;
}

/** The total and its parts. It stays at the top of the list, where its chart makes room as the list is scrolled. */
export const BanksChartHeader = observer(
  class BanksChartHeader extends Component<Props> {
    header = createRef<HTMLElement>();
    bars = createRef<HTMLElement>();
    strip = createRef<HTMLElement>();
    scrolled = 0;

    /** Shrinks the chart as far as the list is scrolled. Rendering at each step would make the list jerk. */
    shrink = (scrolled = this.scrolled) => {
      this.scrolled = Math.min(Math.max(scrolled, 0), CHART_COLLAPSE_RANGE);
      const share = this.scrolled / CHART_COLLAPSE_RANGE;
      const set = (part: RefObject<HTMLElement | null>, style: Partial<CSSStyleDeclaration>) =>
        Object.assign(part.current?.style ?? {}, style);
      set(this.bars, { height: `${CHART_AREA_EXPANDED * (1 - share)}px`, opacity: `${1 - share}` });
      set(this.strip, { height: `${CHART_AREA_MINIMIZED * share}px`, opacity: `${share}` });
      // The whole keeps its height, or the list would move by itself. Without a chart, nothing has shrunk.
      set(this.header, { paddingBottom: `${this.bars.current ? this.scrolled : 0}px` });
    };

    override componentDidMount() {
      this.shrink();
    }

    override componentDidUpdate() {
      this.shrink();
    }

    override render() {
      const { assets, isLoading } = this.props;
      return (
        <View ref={this.header as never} style={styles.header}>
          <QorView style={styles.cover}>
            <CardView testId={amountChart.id} style={styles.card}>
              {assets.length || !isLoading ? this.renderAssets() : <SkeletonChart />}
            </CardView>
          </QorView>
        </View>
      );
    }

    renderAssets() {
      const { assets, missing, isLoading, onItemSelect, onItemDeSelect } = this.props;
      if (!assets.length) {
        return (
          <View style={styles.empty}>
            <BarChart data={[]} />
          </View>
        );
      }
      const data = resolveChartData(assets);
      return (
        <>
          <View style={styles.total}>
            <AmountView
              amount={assets.reduce((sum, { balances }) => sum + balances.withdrawalBalance, 0)}
              currency={Banks.getInstance().balances.currency || Const.currency.IRR}
              currencyActive
              maskable
              testIdCollection={amountChart.amountView}
            />
          </View>
          {isLoading && <Spinner size={14} color={getTheme().text.success} style={styles.spinner} />}
          <MissingBanks banks={missing} />
          <View ref={this.bars as never} style={styles.bars}>
            <View style={styles.chart}>
              <BarChart
                data={data}
                testIdCollection={amountChart.barChart}
                onItemSelect={onItemSelect}
                onItemDeSelect={onItemDeSelect}
              />
            </View>
          </View>
          <View ref={this.strip as never} style={styles.strip}>
            <BarChart data={data} horizontal />
          </View>
        </>
      );
    }
  },
);

const SkeletonChart = () => (
  <>
    <QorSkeletonLine width={120} height={30} radius={20} />
    <View style={styles.skeleton}>
      {[60, 50, 80].map((height) => (
        <QorSkeletonLine key={height} width={45} height={height} radius={10} />
      ))}
    </View>
  </>
);

const styles = StyleSheet.create({
  header: css({ position: 'sticky', top: 0, zIndex: 1, pointerEvents: 'box-none' }),
  // The rows disappear behind it.
  cover: { paddingHorizontal: Const.screenPaddingHorizontal },
  card: { alignItems: 'center', paddingHorizontal: 0, overflow: 'hidden' },
  total: { maxWidth: '80%', minHeight: 30, justifyContent: 'center' },
  spinner: { position: 'absolute', top: 15, end: 15 },
  empty: { height: CHART_AREA_MINIMIZED * 3, justifyContent: 'center' },
  bars: { width: '100%', overflow: 'hidden', justifyContent: 'flex-end' },
  // A layer of its own is moved without being painted anew.
  chart: css({ height: CHART_AREA_EXPANDED, willChange: 'transform' }),
  strip: { width: '95%', justifyContent: 'center', overflow: 'hidden' },
  skeleton: {
    height: CHART_AREA_EXPANDED,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 10,
  },
});
