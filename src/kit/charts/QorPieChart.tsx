import { observer } from 'mobx-react';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, getTheme, i18n } from '@/foundation';
import { AmountView } from '../AmountView';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { Donut } from './Donut';
import type { PieSlice } from './slices';

interface QorPieChartProps {
  /** Without any, a plain ring is drawn. */
  data: PieSlice[];
  isLoading?: boolean;
  size?: number;
  spacing?: number;
  /** Leaves the ring open at the bottom, as it also is with a button. */
  isPartialDonat?: boolean;
  /** Gets the slice that was chosen, or nothing when the choice ended. */
  onPieceSelect?: (slice?: PieSlice) => void;
  centerTextWithAmount?: number | undefined;
  centerTextLabelWithAmount?: string;
  /** Stands in the middle where there is no amount. */
  children?: ReactNode;
  buttonText?: string;
  onButtonPress?: () => void;
  pieChartTestId?: string;
}

/** A donut with an amount in the middle. A press on a slice chooses it, a second one ends the choice. */
export const QorPieChart = observer(function QorPieChart({
  data,
  isLoading = false,
  size = Const.screenWidth / 2,
  spacing,
  isPartialDonat = false,
  onPieceSelect,
  centerTextWithAmount: amount,
  centerTextLabelWithAmount: label,
  children,
  buttonText,
  onButtonPress,
  pieChartTestId,
}: QorPieChartProps) {
  // The choice holds for the values that it was made among.
  const values = JSON.stringify([isLoading, data.map(({ value, label }) => [value, label])]);
  const [choice, setChoice] = useState<{ values: string; index: number }>();
  const chosen = choice?.values === values ? data[choice.index] : undefined;

  const press = (slice?: PieSlice) => {
    const next = slice === chosen ? undefined : slice;
    if (next === chosen) return;
    setChoice(next && { values, index: data.indexOf(next) });
    onPieceSelect?.(next);
  };

  const isLong = String(amount).length > 9;
  return (
    <View testID={pieChartTestId} style={styles.chart}>
      <Donut
        slices={data.length ? data : [{ value: 1, label: '', color: getTheme().background.level4 }]}
        size={size}
        isLoading={isLoading}
        isOpen={isPartialDonat || Boolean(buttonText)}
        chosen={chosen}
        onPress={press}
        {...(spacing !== undefined && { spacing })}
      >
        {children}
        {amount !== undefined && !isLoading && (
          <>
            <AmountView amount={amount} size={isLong ? Metrics.fontSize.M : Metrics.fontSize.L} />
            <QorText isSecondary style={styles.label}>
              {label ? `~~${label}~~  ` : ''}({i18n.currencies.IRR})
            </QorText>
          </>
        )}
      </Donut>
      {Boolean(buttonText) && !isLoading && (
        <QorView bgColor="transparent" onPress={onButtonPress} activeOpacity={0.6} style={styles.button}>
          <QorText fontWeight="extraBold" color="success">
            {buttonText}
          </QorText>
          <QorIcon icon={Icons.left} dynamicColor="success" />
        </QorView>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  chart: { alignItems: 'center' },
  label: { fontSize: Metrics.fontSize.S, textAlign: 'center' },
  button: { position: 'absolute', bottom: 0, flexDirection: 'row', alignItems: 'center', gap: 4, padding: 10 },
});
