/*
 * Draws a given load of wallet statements as a horizontal strip of cards under a heading. LoadView
 * chooses between placeholders, an error with another try, a note that there is nothing, and the
 * cards themselves. Tapping a card opens its receipt, and the link in the heading opens the full
 * list.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, getTheme, i18n, rials } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorSkeletonCircle, QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import { ShowAll } from '@/kit/lists/ShowAll';
import type { Load } from '@/model/Load';
import type { WalletStatement } from '@/services';
import { Screens, navigateTo } from '@/shell';
import { keyOf, navigateToReceiptScreen } from './statements';

/** The newest statements side by side, with the way to all of them. */
export const LastTransactionsView = observer(function LastTransactionsView({
  load,
}: {
  /**
   * Comes from the caller, who also starts it. The view reads it and refreshes it only when the
   * person tries again after a failure.
   */
  load: Load<WalletStatement[]>;
}) {
  // The link to all statements appears only once there is at least one, so it is absent during the
  // first load and for an empty wallet. The heading's minHeight keeps the row from shrinking below
  // 44 without it.
  return (
    <View style={styles.whole}>
      <View style={styles.head}>
        <QorText fontWeight="semiBold">{i18n.homeScreen.lastTransactionsReport}</QorText>
        {Boolean(load.value?.length) && <ShowAll onPress={() => navigateTo({ screen: Screens.wallet.transaction })} />}
      </View>
      <LoadView
        load={load}
        hidesOld
        waiting={<Waiting />}
        failed={
          <ErrorView size="small" message={i18n.wallet.errorTransactions} onTryAgain={() => void load.refresh()} />
        }
        isEmpty={(statements) => !statements.length}
        empty={<EmptyListView size="small" message={i18n.transaction.noTransactions} />}
      >
        {(statements) => (
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
            {statements.map((statement) => (
              <TransactionCard key={keyOf(statement)} statement={statement} />
            ))}
          </ScrollView>
        )}
      </LoadView>
    </View>
  );
});

const TransactionCard = observer(function TransactionCard({ statement }: { statement: WalletStatement }) {
  // The sign of the amount survives only in the icon, since the number is shown without it:
  // -50,000 gives the repeat icon and 50,000, while +50,000 gives the note icon and the same
  // number. Zero counts with the negative ones.
  const { amount, description } = statement;
  return (
    <CardView marginBottom={0} onPress={() => navigateToReceiptScreen(statement)} style={styles.card}>
      <QorIcon
        icon={amount > 0 ? Icons.note : Icons.repeat}
        size={24}
        color={getTheme().text.gray400}
        style={styles.start}
      />
      <QorText numberOfLines={1} isCut isSecondary>
        {description}
      </QorText>
      <QorText numberOfLines={1} isCut fontWeight="semiBold">
        {rials(Math.abs(amount))}
      </QorText>
    </CardView>
  );
});

/**
 * Uses the same strip and card styles as the real cards, and a circle as large as their icon, so
 * that little moves when the statements arrive.
 */
const Waiting = () => (
  <SkeletonGroup style={styles.cards}>
    {[0, 1, 2].map((each) => (
      <CardView key={each} marginBottom={0} style={styles.card}>
        <QorSkeletonCircle diameter={24} style={styles.start} />
        <QorSkeletonLine width={90} height={23} />
        <QorSkeletonLine width={110} height={23} />
      </CardView>
    ))}
  </SkeletonGroup>
);

/**
 * The components above read these styles only when they render, and by then the whole module has
 * run. Cards have a fixed width, so long texts are cut to one line instead of widening them.
 */
const styles = StyleSheet.create({
  whole: { alignSelf: 'stretch' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: Const.screenPaddingHorizontal,
  },
  cards: { flexDirection: 'row', gap: 10, paddingHorizontal: Const.screenPaddingHorizontal },
  card: { width: 152, gap: 8 },
  start: { alignSelf: 'flex-start' },
});
