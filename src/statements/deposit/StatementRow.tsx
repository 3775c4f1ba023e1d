/*
 * Draws one movement of a deposit as a card, and a placeholder of the same style for the time of
 * loading. The list doesn't measure the cards but relies on heightOf, so the lines drawn here and
 * the heights given there have to change together.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { TestIds, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { MovementAmount, MovementTime } from '@/kit/MovementAmount';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import type { DepositStatementItem } from '@/services';

/**
 * A type that has no text of its own gets the one under OTHER.
 */
const kindOf = ({ statementType = '' }: DepositStatementItem) => {
  const kinds: Partial<Record<string, string>> = i18n.depositStatementScreen.statementType;
  return kinds[statementType] ?? kinds.OTHER;
};

/** The height of a movement's card, with the gap below it. */
export const heightOf = (item: DepositStatementItem) => (item.description ? 126 : 96);

/** One movement of a deposit. */
export const StatementRow = observer(function StatementRow({
  item,
  onPress,
}: {
  item: DepositStatementItem;
  onPress: (item: DepositStatementItem) => void;
}) {
  // The description line appears under the same condition that heightOf tests: 126 with a
  // description, 96 without, so that line and its gap account for 30. Cutting the texts to one
  // line keeps a long description from outgrowing this height.
  return (
    <CardView
      onPress={() => onPress(item)}
      testId={TestIds.depositStatementScreen.statementCard.id}
      style={styles.card}
    >
      <MovementAmount amount={item.transferAmount} />
      <View style={styles.line}>
        <QorText isSecondary numberOfLines={1} isCut>
          {kindOf(item)}
        </QorText>
        <MovementTime date={item.statementDate} />
      </View>
      {Boolean(item.description) && (
        <QorText isSecondary numberOfLines={1} isCut>
          {item.description}
        </QorText>
      )}
    </CardView>
  );
});

/** Stands in for a movement while the statement loads. */
export const StatementRowSkeleton = () => (
  <CardView style={styles.card}>
    <QorSkeletonLine width={180} height={22} />
    <View style={styles.line}>
      <QorSkeletonLine width={100} height={18} />
      <QorSkeletonLine width={60} height={18} />
    </View>
  </CardView>
);

/**
 * The gap between the lines is part of the heights in heightOf, so another gap needs other numbers
 * there.
 */
const styles = StyleSheet.create({
  card: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
});
