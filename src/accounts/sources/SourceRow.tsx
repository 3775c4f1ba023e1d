/*
 * Lays out one pressable source as a card, with the logo, then the caller's content above an
 * optional second line, and a menu icon at the end. The second line appears if there is a title, a
 * default mark or a balance.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, getTheme } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';

/** One source to choose: its logo, what it is, and under that its name and what can be drawn from it. */
export const SourceRow = observer(function SourceRow({
  logo,
  children,
  title,
  isDefault,
  balance,
  bgColor = 'surface',
  hasMenu = false,
  onPress,
  testId,
}: {
  logo: ReactNode;
  children: ReactNode;
  title?: string;
  isDefault?: boolean;
  /**
   * Compared with undefined, not tested for truth, so a balance of 0 is still drawn.
   */
  balance?: number;
  bgColor?: 'surface' | 'background';
  /** A press opens a menu. */
  hasMenu?: boolean;
  /**
   * Called for every press; `hasMenu` only adds the icon, and opening the menu is up to the
   * caller.
   */
  onPress: () => void;
  testId?: string;
}) {
  return (
    <CardView radius={Metrics.radius.M} bgColor={bgColor} onPress={onPress} testId={testId} style={styles.row}>
      {logo}
      <View style={styles.text}>
        {children}
        {(title || isDefault || balance !== undefined) && (
          <View style={styles.under}>
            {isDefault && <QorIcon icon={Icons.star} size={14} color={getTheme().general.primary} />}
            <QorText isSecondary numberOfLines={3} style={styles.title}>
              {title}
            </QorText>
            {balance !== undefined && (
              <AmountView
                amount={balance}
                currencyActive
                size={Metrics.fontSize.M}
                color="green"
                fontWeight="semiBold"
              />
            )}
          </View>
        )}
      </View>
      {hasMenu && <QorIcon icon={Icons.menu} size={20} color={getTheme().text.secondary} />}
    </CardView>
  );
});

/**
 * The heights are minimums, so a title of up to three lines can make the row grow. The title takes
 * the free width, even when empty, which keeps the balance at the end of the line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 76 },
  text: { flex: 1, gap: 4 },
  under: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 22 },
  title: { flex: 1, fontSize: Metrics.fontSize.S },
});
