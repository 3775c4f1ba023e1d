import { observer } from 'mobx-react';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, getTheme, i18n } from '@/foundation';
import { Vibration } from '@/native';
import { movesLess } from '../movesLess';
import { EmptyListView } from '../lists/EmptyListView';
import { QorText } from '../QorText';
import { barShares } from './barShares';
import { OwnerLogo } from './OwnerLogo';
import { css } from '../css';

export interface BarChartItem {
  /** The bank's SWIFT code, or the credit company's id as a text. */
  key: string;
  label: string;
  value: number;
  /** The bar's gradient, the first colour on top. */
  colors: readonly string[];
  isCredit?: boolean;
}

interface BarChartProps {
  /** Largest value first. */
  data: BarChartItem[];
  /** Thin bars without texts. */
  mini?: boolean;
  /** One thin band, split among the items. */
  horizontal?: boolean;
  /** A bar is held. */
  onItemSelect?: (item: BarChartItem & { index: number }) => void;
  /** A press on a bar has ended, held or not. */
  onItemDeSelect?: () => void;
  testIdCollection?: { id?: string; chart?: { id?: string } };
}

/** How long a bar takes to rise, and how much later each begins than the one before. */
export const BARS_DURATION = 500;
export const BARS_DELAY = 100;
/** How long the others take to fade while one is held. */
export const BARS_INNER_DURATION = 200;
const HOLD = 100;

/** The balances of banks and credit companies beside each other, the largest at the left. */
export function BarChart({ mini, horizontal, ...props }: BarChartProps) {
  if (horizontal) return <Band data={props.data} />;
  if (mini) return <MiniBars data={props.data} />;
  if (props.data.length) return <Bars {...props} />;
  return <EmptyListView icon={Icons.graph} message={i18n.chart.emptyText} size="small" />;
}

const Bars = observer(function Bars({ data, onItemSelect, onItemDeSelect, testIdCollection }: BarChartProps) {
  const [held, setHeld] = useState<number>();
  const shares = barShares(data.map((item) => item.value));
  const { background } = getTheme();

  const hold = (index: number) => {
    setHeld(index);
    Vibration.vibrate(50);
    onItemSelect?.({ ...data[index]!, index });
  };
  const release = () => {
    setHeld(undefined);
    onItemDeSelect?.();
  };

  return (
    <View dir="ltr" testID={testIdCollection?.id} style={styles.chart}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.bars}>
        {data.map(({ key, label, colors, isCredit }, index) => {
          const { height, share } = shares[index]!;
          return (
            <Pressable
              key={key}
              testID={testIdCollection?.chart?.id}
              role="img"
              aria-label={`${label} ${share}`}
              focusable={false}
              delayLongPress={HOLD}
              onLongPress={() => hold(index)}
              onPressOut={release}
              style={[
                styles.item,
                !movesLess() && [styles.rising, { animationDelay: `${250 + index * BARS_DELAY}ms` }],
                held !== undefined && held !== index && styles.faded,
              ]}
            >
              <View style={[styles.column, { borderColor: background.level6 }]}>
                <View style={{ flex: 100 - height }} />
                <OwnerLogo swiftCode={key} companyId={isCredit ? Number(key) : undefined} size={30} />
                <View style={[styles.bar, { flex: height }, gradient(colors, 180)]} />
              </View>
              <QorText fontWeight="semiBold" numberOfLines={1} style={styles.share}>
                {share}
              </QorText>
            </Pressable>
          );
        })}
      </ScrollView>
    </View>
  );
});

function MiniBars({ data }: { data: BarChartItem[] }) {
  const shares = barShares(data.map((item) => item.value));
  return (
    <View dir="ltr" aria-hidden style={styles.mini}>
      {data.map(({ key, colors }, index) => (
        <View key={key} style={[styles.miniBar, { height: `${shares[index]!.height}%` }, gradient(colors, 180)]} />
      ))}
    </View>
  );
}

const Band = observer(function Band({ data }: { data: BarChartItem[] }) {
  const minWidth = `${Math.min(10, 100 / data.length)}%` as const;
  return (
    <View dir="ltr" aria-hidden style={[styles.band, { backgroundColor: getTheme().background.surface }]}>
      {data.map(({ key, value, colors }) => (
        <View key={key} style={[{ flexGrow: Math.max(value, 0), flexBasis: 0, minWidth }, gradient(colors, 270)]} />
      ))}
    </View>
  );
});

const gradient = (colors: readonly string[], angle: number) =>
  css({ backgroundImage: `linear-gradient(${angle}deg, ${colors[0]}, ${colors.at(-1)})` });

const styles = StyleSheet.create({
  chart: { width: '100%', height: Const.barChartNormalHeight, maxHeight: '100%', paddingTop: 8 },
  // Centred while they fit, scrolled from the left when they don't.
  bars: {
    width: 'max-content' as 'auto',
    minWidth: '100%',
    justifyContent: 'center',
    // Rising bars must not make room to scroll down: the browser would take it back, and end the press on a bar.
    overflow: 'clip' as 'hidden',
  },
  item: { alignItems: 'center', transitionProperty: 'opacity', transitionDuration: `${BARS_INNER_DURATION}ms` },
  // The bars rise into place one after the other.
  rising: {
    animationKeyframes: { from: { opacity: 0, transform: 'translateY(20px)' } },
    animationDuration: `${BARS_DURATION}ms`,
    animationFillMode: 'backwards',
    animationTimingFunction: 'ease-out',
  },
  faded: { opacity: 0.1 },
  column: { flex: 1, width: 60, alignItems: 'center', borderBottomWidth: 2 },
  bar: { width: 40, marginTop: 6, borderTopStartRadius: 10, borderTopEndRadius: 10 },
  share: { fontSize: Metrics.fontSize.S, lineHeight: 32, textAlign: 'center' },
  mini: {
    height: Const.barChartMiniHeight,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'flex-end',
    gap: 4,
  },
  miniBar: { width: 10, borderTopStartRadius: 3, borderTopEndRadius: 3 },
  band: { width: '100%', height: 5, borderRadius: 5, overflow: 'hidden', flexDirection: 'row' },
});
