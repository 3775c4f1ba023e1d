import { observer } from 'mobx-react';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, TestIds, i18n } from '@/foundation';
import { DeviceInfo } from '@/native';
import { AmountView } from '../AmountView';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { Donut } from './Donut';
import type { PieSlice } from './slices';

interface QorPieChartProps {
  /** If all slices are 0, a plain ring is drawn. */
  data: PieSlice[];
  isLoading?: boolean;
  size?: number;
  /** Opens the ring at the bottom. It is always open if there is a button. */
  isPartialDonat?: boolean;
  /** Gets the slice that was chosen, or nothing when the choice ended. */
  onPieceSelect?: (slice?: PieSlice) => void;
  centerTextWithAmount?: number;
  centerTextLabelWithAmount?: string;
  /** Stands in the middle where there is no amount. */
  children?: ReactNode;
  buttonText?: string;
  onButtonPress?: () => void;
  /** Dims the ring because its data is outdated. */
  fetchingDataHasError?: boolean;
}

/** A donut with an amount in the middle. A press on a slice chooses it, a second one ends the choice. */
export const QorPieChart = observer(function QorPieChart({
  data,
  isLoading = false,
  size = Const.screenWidth / 2,
  isPartialDonat = false,
  onPieceSelect,
  centerTextWithAmount: amount,
  centerTextLabelWithAmount: label,
  children,
  buttonText,
  onButtonPress,
  fetchingDataHasError = false,
}: QorPieChartProps) {
  // A choice ends when the values change.
  const values = JSON.stringify([isLoading, data.map(({ value, label }) => [value, label])]);
  const [choice, setChoice] = useState<{ values: string; index: number }>();
  const chosen = choice?.values === values ? data[choice.index] : undefined;
  useEffect(() => {
    if (!choice || choice.values === values) return;
    setChoice(undefined);
    onPieceSelect?.();
  });

  const press = (slice?: PieSlice) => {
    const next = slice === chosen ? undefined : slice;
    if (next === chosen) return;
    setChoice(next && { values, index: data.indexOf(next) });
    onPieceSelect?.(next);
  };

  const isLong = String(amount).length > 9 || DeviceInfo.fontScale > 1;
  return (
    <View style={styles.chart}>
      <Donut
        slices={data}
        size={size}
        isLoading={isLoading}
        isOpen={isPartialDonat || Boolean(buttonText)}
        isDimmed={fetchingDataHasError}
        chosen={chosen}
        onPress={press}
      >
        {children}
        {amount !== undefined && !isLoading && (
          <View>
            <View style={styles.amount}>
              <AmountView amount={amount} size={isLong ? Metrics.fontSize.M : Metrics.fontSize.L} />
            </View>
            <QorText isSecondary style={styles.label}>
              {label ? `~~${label}~~  ` : ''}({i18n.currencies.IRR})
            </QorText>
          </View>
        )}
      </Donut>
      {Boolean(buttonText) && !isLoading && (
        <QorView
          bgColor="transparent"
          onPress={onButtonPress}
          activeOpacity={0.6}
          testId={TestIds.mainScreen.scrollView.addedBanksWidget.buttonText.id}
          style={[styles.button, { top: size - buttonRise }]}
        >
          <QorText color="darkSuccess" style={styles.buttonText}>
            {buttonText}
          </QorText>
          <QorIcon icon={Icons.left} size={18} dynamicColor="darkSuccess" />
        </QorView>
      )}
    </View>
  );
});

/** From the bottom of the ring up to the top of the button. */
const buttonRise = 57;

const styles = StyleSheet.create({
  chart: { alignItems: 'center' },
  // Placed above the middle, where the ring is closer.
  amount: { paddingHorizontal: 12 },
  label: { fontSize: Metrics.fontSize.S, textAlign: 'center', paddingHorizontal: 4 },
  buttonText: { fontSize: Metrics.fontSize.M },
  button: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 5,
    paddingHorizontal: 10,
    borderRadius: 10,
  },
});
