/*
 * Shows the wallet's statements as a list grouped by day, each with its amount, status,
 * description and time. The screen creates its own statements object and refreshes it on mounting.
 * That object serves twice: LoadView follows its loading, and DayList receives it as the source of
 * its pages. Tapping a row opens the receipt.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { MovementAmount, MovementTime } from '@/kit/MovementAmount';
import { QorBadge } from '@/kit/QorBadge';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { DayList, DayListSkeleton } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import type { WalletStatement } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { createStatements, keyOf, navigateToReceiptScreen } from './statements';

/** Everything that went through the wallet, day by day. */
export const TransactionWalletScreen = observer(
  class TransactionWalletScreen extends BaseScreen {
    /**
     * Created with the screen, so the pages loaded here are not shared with the short strip of
     * last statements.
     */
    statements = createStatements();

    override componentDidMount() {
      void this.statements.refresh();
    }

    /**
     * LoadView gets no test for emptiness here, so an empty result is left to DayList and its own
     * empty view. Each row is announced to DayList as 101 high, whatever it holds, so a change to
     * the card's lines or gaps concerns that number too.
     */
    override render() {
      return (
        <ScreenView title={i18n.wallet.transaction.title} hasPadding>
          <LoadView
            load={this.statements}
            waiting={
              <DayListSkeleton>
                <Waiting />
              </DayListSkeleton>
            }
          >
            {({ items }) => (
              <DayList
                items={items}
                pages={this.statements}
                dateOf={({ transactionDate }) => transactionDate}
                keyOf={keyOf}
                heightOf={() => 101}
                fixedHeight={56}
                renderItem={renderRow}
                empty={<EmptyListView message="" />}
              />
            )}
          </LoadView>
        </ScreenView>
      );
    }
  },
);

/**
 * Stands outside the class, so DayList receives the same function at each render.
 */
const renderRow = (statement: WalletStatement) => <TransactionSectionItem statement={statement} />;

const TransactionSectionItem = observer(function TransactionSectionItem({ statement }: { statement: WalletStatement }) {
  // The status picks both the colour and the words of the badge, so a new status needs an entry in
  // each of the two tables. A statement without a description still renders an empty text, which
  // fills the line and keeps the time at its far end.
  const { amount, status, transactionDate, description } = statement;
  return (
    <CardView onPress={() => navigateToReceiptScreen(statement)} style={styles.card}>
      <View style={styles.line}>
        <MovementAmount amount={amount} />
        <QorBadge color={Const.status.wallet.color[status]}>{i18n.wallet.statementStatus[status]}</QorBadge>
      </View>
      <View style={styles.line}>
        <QorText isSecondary numberOfLines={1} isCut style={styles.description}>
          {description ? `${i18n.wallet.description}: ${description}` : ''}
        </QorText>
        <MovementTime date={transactionDate} />
      </View>
    </CardView>
  );
});

/**
 * Two lines like those of a real row. The widths double as keys, so they have to differ from each
 * other.
 */
const Waiting = () => (
  <CardView style={styles.card}>
    {[180, 140].map((width) => (
      <View key={width} style={styles.line}>
        <QorSkeletonLine width={width} height={22} />
        <QorSkeletonLine width={60} height={22} />
      </View>
    ))}
  </CardView>
);

/**
 * The description takes the room that the time leaves, and minWidth 0 lets it shrink and be cut
 * rather than push the time out.
 */
const styles = StyleSheet.create({
  card: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  description: { flex: 1, minWidth: 0 },
});
