/*
 * Two small lines for a list of money movements, each an icon followed by text. The amount takes
 * direction, colour and spoken label from the sign of its number; the time is cut out of a full
 * date by a format. They share one row style.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, formatDate, getTheme, getThemeName, i18n, rials } from '@/foundation';
import { QorIcon } from './QorIcon';
import { QorText } from './QorText';

/** How much money came in, or went out: an arrow says which. */
export const MovementAmount = observer(function MovementAmount({ amount }: { amount: number }) {
  // Zero counts as money that went out.
  const isIncome = amount > 0;
  const { general } = getTheme();
  const isDark = getThemeName() !== Const.theme.light;
  // The sign is dropped because the arrow and the label carry it: -5000 is formatted as 5000, with
  // an upward arrow and the debit word.
  const text = rials(Math.abs(amount));
  const { credit, debit } = i18n.depositStatementScreen.transactionType;
  return (
    <View role="img" aria-label={`${isIncome ? credit : debit} ${text}`} style={styles.line}>
      <QorIcon
        icon={isIncome ? Icons.arrowDown : Icons.arrowUp}
        size={16}
        color={isIncome ? general.primary : general.gray}
      />
      <QorText fontWeight="semiBold" {...(isIncome && isDark && { color: 'success' })} style={styles.amount}>
        {text}
      </QorText>
    </View>
  );
});

/** The time of a movement that stands under the title of its day. */
export const MovementTime = observer(function MovementTime({ date }: { date: string }) {
  // Only hour and minute are shown, since the day stands in the title above.
  return (
    <View style={styles.line}>
      <QorIcon icon={Icons.clock} size={14} color={getTheme().text.secondary} />
      <QorText isSecondary style={styles.time}>
        {formatDate(date, Const.dateFormat.hourMin)}
      </QorText>
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  amount: { fontSize: Metrics.fontSize.L },
  time: { fontSize: Metrics.fontSize.S },
});
