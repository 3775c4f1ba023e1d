/*
 * Renders one row of a month's category list, and a placeholder of the same layout for use before
 * the data is there. The highlight flag drives one animated pulse, from which both the growth of
 * the row and the tint behind its content are derived, so the two move together. The font weights
 * switch at once instead of following the pulse. Presses are only reported through the callback;
 * the parent owns the highlighted state.
 */
import { observer } from 'mobx-react';
import type { Ref } from 'react';
import { Animated, StyleSheet, View, type ViewInstance } from 'react-native';
import { Language, Metrics } from '@/foundation';
import { AmountView } from '../AmountView';
import { CardView } from '../CardView';
import { QorText } from '../QorText';
import { QorSkeletonCircle, QorSkeletonLine } from '../Skeleton';
import { useHighlightPulse } from './highlight';
import { CategoryIcon } from './CategoryIcon';

/** What money went for, or came from, in a month. */
export interface CategoryEntry {
  id: number | string;
  name: string;
  icon: string;
  /**
   * Needs six hex digits, because two more are appended for the transparency of the tint.
   */
  color: string;
  totalAmount: number;
  /** Its share of all of them. */
  percentage: number;
}

/** A category of a month, with its share and its sum. While it is highlighted, it is larger and has its own colour. */
export const CategoryListItem = observer(function CategoryListItem({
  item,
  highlighted,
  maskable = false,
  onPress,
  ref,
}: {
  item: CategoryEntry;
  highlighted: boolean;
  /** The sum can be hidden. */
  maskable?: boolean;
  onPress: () => void;
  ref: Ref<ViewInstance>;
}) {
  const pulse = useHighlightPulse(highlighted);
  // A highlighted row peaks at 1.06 and settles at 1.03, since the pulse comes to rest at 0.85.
  const scale = pulse.interpolate({ inputRange: [0, 0.85, 1], outputRange: [1, 1.03, 1.06] });
  // Hex 33 is 20% opacity, so the settled tint is about 17%.
  const tint = pulse.interpolate({ inputRange: [0, 1], outputRange: [`${item.color}00`, `${item.color}33`] });
  // The same text goes into the press label of a maskable row, which names the category and share
  // but leaves out the sum.
  const share = Language.isEnglish ? `${item.percentage}%` : `% ${item.percentage}`;
  const fontWeight = highlighted ? 'extraBold' : 'semiBold';
  return (
    <Animated.View ref={ref as never} style={{ transform: [{ scale }] }}>
      <CardView onPress={onPress} pressLabel={maskable ? `${item.name} ${share}` : undefined} style={styles.card}>
        <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: tint }]} />
        <CategoryIcon category={item} size={38} />
        <View style={styles.texts}>
          <QorText fontWeight={fontWeight} numberOfLines={1}>
            {item.name}
          </QorText>
          <QorText isSecondary fontWeight={highlighted ? 'extraBold' : 'regular'} style={styles.share}>
            {share}
          </QorText>
        </View>
        <AmountView
          maskable={maskable}
          maskableContentAlignment="flex-end"
          amount={item.totalAmount}
          currencyActive
          size={Metrics.fontSize.M}
        />
      </CardView>
    </Animated.View>
  );
});

export const CategoryListItemSkeleton = () => (
  <CardView style={styles.card}>
    <QorSkeletonCircle diameter={38} />
    <View style={styles.texts}>
      <QorSkeletonLine width={100} height={18} />
    </View>
    <QorSkeletonLine width={100} height={18} />
  </CardView>
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingVertical: 8 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  share: { fontSize: Metrics.fontSize.S },
});
