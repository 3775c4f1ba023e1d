/*
 * Draws one movement as a card of three lines, and a skeleton that shares the card's style. Both
 * get their height from one constant, which the detail screen also gives to its list as the height
 * of a row, so the card and that number must change together. The row loads nothing: the category
 * and the direction of the money come from the caller.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, StringUtils, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { MovementAmount, MovementTime } from '@/kit/MovementAmount';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { CategoryIcon } from '@/kit/charts/CategoryIcon';
import type { PFMCategoryEntry } from './categories';
import { type Movement, SourcePfmType } from './movements';

/**
 * This margin is a part of `MOVEMENT_HEIGHT` and does not come on top of it: of the 130, the card
 * takes 130 - 10 = 120 and the gap the other 10.
 */
const GAP = 10;
/** The height of a movement's card, with the gap below it. */
export const MOVEMENT_HEIGHT = 130;

/** A movement of a category: how much, from or to which of the person's accounts, and when. */
export const MovementRow = observer(function MovementRow({
  movement: { amount, sourceType, sourceValue, sourceSwiftCode, description, date },
  category,
  isIncome,
}: {
  movement: Movement;
  category: PFMCategoryEntry;
  /**
   * Decides only the label before the account. For income the person's own account is the
   * destination, otherwise it is the source.
   */
  isIncome: boolean;
}) {
  const { source, destination } = i18n.transferScreen;
  return (
    <CardView marginBottom={GAP} style={styles.card}>
      <View style={styles.line}>
        <MovementAmount amount={amount} />
        <QorView bgColor="transparent" brColor="level4" style={styles.category}>
          <CategoryIcon category={category} size={20} />
          <QorText fontWeight="semiBold" allowFontScaling={false} numberOfLines={1} isCut style={styles.small}>
            {category.name}
          </QorText>
        </QorView>
      </View>
      <View style={styles.line}>
        <View style={styles.account}>
          <BankLogo swiftCode={sourceSwiftCode} noBackground style={styles.logo} />
          <QorText isSecondary>{`${isIncome ? destination : source}:`}</QorText>
        </View>
        <QorText numberOfLines={1} isCut style={styles.number}>
          {sourceType === SourcePfmType.PAN ? StringUtils.formatValue(sourceValue, Const.panFormat) : sourceValue}
        </QorText>
      </View>
      <View style={styles.line}>
        <QorText isSecondary numberOfLines={1} isCut style={styles.description}>
          {description}
        </QorText>
        <MovementTime date={date} />
      </View>
    </CardView>
  );
});

/** Stands in for a movement while they load. */
export const MovementRowSkeleton = () => (
  <CardView marginBottom={GAP} style={styles.card}>
    <QorSkeletonLine width={180} height={22} />
    {[0, 1].map((line) => (
      <View key={line} style={styles.line}>
        <QorSkeletonLine width={100} height={18} />
        <QorSkeletonLine width={80} height={18} />
      </View>
    ))}
  </CardView>
);

/**
 * `minHeight` is only a lower bound, so whatever makes the three lines need more than 120 also
 * needs a larger `MOVEMENT_HEIGHT`, as the list reckons with that number. The account number is
 * set from left to right, so that its groups of digits keep their order between right-to-left
 * texts.
 */
const styles = StyleSheet.create({
  // As high as its place in the list, so that the gaps between the cards are equal.
  card: { flex: 1, minHeight: MOVEMENT_HEIGHT - GAP, justifyContent: 'space-between', gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  category: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: 5,
    paddingVertical: 2,
    paddingStart: 3,
    paddingEnd: 8,
    borderRadius: 20,
  },
  small: { fontSize: Metrics.fontSize.XS },
  account: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  logo: { marginStart: 0 },
  number: { writingDirection: 'ltr', flexShrink: 1 },
  description: { flex: 1 },
});
