import { observer } from 'mobx-react';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, TestIds, i18n } from '@/foundation';
import { DeviceInfo } from '@/native';
import { AmountView } from '../AmountView';
import { QorIcon } from '../QorIcon';
import { Notice } from '../lists/Notice';
import { QorText } from '../QorText';
import { QorView, type QorViewProps } from '../QorView';
import { css } from '../css';
import { textSize } from '../sizes';
import { Donut } from './Donut';
import type { PieSlice } from './slices';

interface QorPieChartProps {
  /** If all slices are 0, a plain ring is drawn. */
  data: PieSlice[];
  isLoading?: boolean;
  /** Of the box that the ring fills as far as it can. */
  width?: number;
  height?: number;
  bgColor?: QorViewProps['bgColor'];
  /** The width of the space between slices. */
  spacing?: number;
  /** Opens the ring at the bottom. It is always open if there is a button. */
  isPartialDonat?: boolean;
  /** Gets the slice that was chosen, or nothing when the choice ended. */
  onPieceSelect?: (slice?: PieSlice) => void;
  centerTextWithAmount?: number;
  centerTextLabelWithAmount?: string;
  /** The amount can be hidden together with all balances. */
  maskableAmount?: boolean;
  /** Stand in the middle where there is no amount. */
  centerText?: string;
  children?: ReactNode;
  buttonText?: string;
  onButtonPress?: () => void;
  /** How the button looks, and how far up it stands in the opening. */
  buttonStatus?: keyof typeof buttonRise;
  /** "error" while what is shown is incomplete. `errorDescription` says why. */
  pieStatus?: 'error';
  errorDescription?: string;
  /** Dims the ring because its data is outdated. */
  fetchingDataHasError?: boolean;
  pieChartTestId?: string;
}

/** From the bottom of the ring up to the top of the button. */
const buttonRise = { plain: 42, hint: 51, noBorder: 57 };
/** An amount and two lines below it reach so far down from the middle. In a small ring, the button makes room for them. */
const HALF_MIDDLE = 32;

/** A donut with an amount in the middle. A press on a slice chooses it, a second one ends the choice. */
export const QorPieChart = observer(function QorPieChart({
  data,
  isLoading = false,
  width = Const.screenWidth / 2,
  height = width,
  bgColor = 'transparent',
  spacing,
  isPartialDonat = false,
  onPieceSelect,
  centerTextWithAmount: amount,
  centerTextLabelWithAmount: label,
  maskableAmount = false,
  centerText,
  children,
  buttonText,
  onButtonPress,
  buttonStatus = 'plain',
  pieStatus,
  errorDescription,
  fetchingDataHasError = false,
  pieChartTestId,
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

  const size = Math.min(width, height);
  const isLong = String(amount).length > 9 || DeviceInfo.fontScale > 1;
  const isPartial = pieStatus === 'error';
  return (
    <QorView bgColor={bgColor} testId={pieChartTestId} style={styles.chart}>
      <View style={[styles.box, { width, height }]}>
        <Donut
          slices={data}
          size={size}
          {...(spacing !== undefined && { spacing })}
          isLoading={isLoading}
          isOpen={isPartialDonat || Boolean(buttonText)}
          isDimmed={fetchingDataHasError}
          chosen={chosen}
          onPress={press}
        >
          {centerText && <QorText style={styles.centerText}>{centerText}</QorText>}
          {children}
          {amount !== undefined && !isLoading && (
            <View style={[styles.sum, isPartial && styles.partial]}>
              <View style={styles.amount}>
                <AmountView
                  amount={amount}
                  maskable={maskableAmount}
                  size={isLong ? Metrics.fontSize.M : Metrics.fontSize.L}
                />
              </View>
              <QorText isSecondary style={styles.label}>
                {label ? `~~${label}~~  ` : ''}({i18n.currencies.IRR})
              </QorText>
            </View>
          )}
        </Donut>
        {Boolean(buttonText) && !isLoading && (
          <ButtonElement
            text={buttonText}
            onPress={onButtonPress}
            isBordered={buttonStatus !== 'noBorder'}
            color={isPartial ? 'error' : 'success'}
            top={Math.max((height + size) / 2 - buttonRise[buttonStatus], height / 2 + HALF_MIDDLE)}
          />
        )}
      </View>
      {errorDescription && !isLoading ? <Notice style={styles.error}>{errorDescription}</Notice> : null}
    </QorView>
  );
});

const ButtonElement = ({
  text,
  onPress,
  isBordered,
  color,
  top,
}: {
  text: string | undefined;
  onPress: (() => void) | undefined;
  isBordered: boolean;
  color: 'error' | 'success';
  top: number;
}) => (
  <QorView
    bgColor={isBordered ? 'surface' : 'transparent'}
    {...(isBordered && { brColor: 'level4' })}
    onPress={onPress}
    activeOpacity={0.6}
    testId={TestIds.mainScreen.scrollView.addedBanksWidget.buttonText.id}
    style={[styles.button, { top }]}
  >
    <QorText fontWeight="extraBold" color={color} style={{ fontSize: textSize() }}>
      {text}
    </QorText>
    <QorIcon icon={Icons.left} size={textSize()} dynamicColor={color} />
  </QorView>
);

const styles = StyleSheet.create({
  chart: { alignItems: 'center' },
  box: { alignItems: 'center', justifyContent: 'center' },
  // Otherwise a long amount would make it wider than the hole.
  sum: { maxWidth: '100%' },
  partial: { opacity: 0.7 },
  centerText: { fontSize: Metrics.fontSize.S, textAlign: 'center' },
  // Placed above the middle, where the ring is closer.
  amount: { paddingHorizontal: 12 },
  // On two lines, the currency stands alone on the second one if it can.
  label: css({ fontSize: Metrics.fontSize.S, textAlign: 'center', paddingHorizontal: 4, textWrap: 'wrap' }),
  button: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 5,
    paddingHorizontal: 10,
    borderRadius: 10,
  },
  error: { marginTop: 5 },
});
