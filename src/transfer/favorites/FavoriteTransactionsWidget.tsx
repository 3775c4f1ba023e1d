/*
 * Shows a heading and a strip of saved transfers, and refreshes them from Favorites when it is
 * mounted. What is drawn follows from the load and the transfers at hand: cards if there are any,
 * placeholders before the first answer, an error with a retry after a failure, or an empty view
 * that closes up.
 */
import { observer } from 'mobx-react';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, TestIds, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';
import { QorSkeletonCircle, QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import { ErrorView } from '@/kit/lists/ErrorView';
import { ShowAll } from '@/kit/lists/ShowAll';
import { Favorites } from '@/model/Favorites';
import { Screens, navigateTo } from '@/shell';
import { FavoriteTransactionList } from './FavoriteTransactionList';

const ids = TestIds.mainScreen.scrollView.favoriteTransactionWidget;

/** The newest saved transfers, to send one with a tap. Nothing is drawn for somebody who has none. */
export const FavoriteTransactionsWidget = observer(function FavoriteTransactionsWidget() {
  const { list, transfers } = Favorites.getInstance();
  // The void keeps the promise from being returned, since React would take a returned value for
  // the clean-up function.
  useEffect(() => void list.refresh(), [list]);
  const { hasFailed } = list;
  // A loaded value is required, as an empty list before the first answer means only that nothing
  // is known yet. Returning a View here as below lets React keep the same element, so its height
  // can shrink from 136 to 0 in a transition.
  if (list.value && !hasFailed && !transfers.length) return <View style={[styles.widget, styles.nothing]} />;
  // After a failure, cards that are already known stay below the error; with none, the error
  // stands alone without placeholders.
  return (
    <View testID={ids.id} style={styles.widget}>
      <View style={styles.header}>
        <QorText fontWeight="semiBold">{i18n.homeScreen.favoriteTransactions}</QorText>
        <ShowAll testId={ids.header.showAll.id} onPress={() => navigateTo({ screen: Screens.favoriteTransactions })} />
      </View>
      {hasFailed && <ErrorView size="small" onTryAgain={() => void list.refresh()} />}
      {transfers.length ? <FavoriteTransactionList widget /> : !hasFailed && <WaitingCards />}
    </View>
  );
});

/**
 * Three cards with their gaps are 620 wide, so the hidden overflow cuts off what a narrow screen
 * can't hold.
 */
const WaitingCards = () => (
  <SkeletonGroup style={styles.waiting}>
    {[0, 1, 2].map((each) => (
      <CardView key={each} radius={Metrics.radius.M} marginBottom={0} borderColor="level5" style={styles.card}>
        <View style={styles.line}>
          <QorSkeletonCircle diameter={20} />
          <QorSkeletonLine width={90} />
        </View>
        <QorSkeletonLine width={120} height={20} />
      </CardView>
    ))}
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  // The room of the first load closes gently if nothing comes, or the picture above would jump.
  widget: { minHeight: 136, marginBottom: 20, transitionProperty: 'min-height', transitionDuration: '250ms' },
  nothing: { minHeight: 0 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: Const.screenPaddingHorizontal,
  },
  waiting: { flexDirection: 'row', overflow: 'hidden', paddingHorizontal: Const.screenPaddingHorizontal, gap: 10 },
  card: { width: 200, height: 92, padding: 14, justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
