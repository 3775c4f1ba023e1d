/*
 * Draws the saved transfers held by Favorites in one of two layouts: a vertical list of full
 * cards, or a horizontal strip of small ones. Each layout has its own view for an empty list. The
 * load state isn't looked at here, so callers have to hold this component back while loading, or
 * an empty list would read as nothing saved.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { Favorites } from '@/model/Favorites';
import { FavoriteTransactionItem } from './FavoriteTransactionItem';
import { FavoriteTransactionWidgetItem } from './FavoriteTransactionWidgetItem';

const ids = TestIds.mainScreen.scrollView.favoriteTransactionWidget.favoriteTransactionList;
/** How many saved transfers the strip shows. */
const count = 3;

/** All saved transfers, or for the strip the first few in a row. */
export const FavoriteTransactionList = observer(function FavoriteTransactionList({
  widget = false,
}: {
  /**
   * Chooses the strip; left out, it gives the full list.
   */
  widget?: boolean;
}) {
  const { transfers } = Favorites.getInstance();
  if (widget) {
    if (!transfers.length) return <EmptyTransactions />;
    // Takes the cards in the order of the transfers. With five saved the strip shows the first
    // three, with two it shows both.
    return (
      <ScrollView
        horizontal
        testID={ids.id}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
      >
        {transfers.slice(0, count).map((item) => (
          <FavoriteTransactionWidgetItem key={item.id} item={item} />
        ))}
      </ScrollView>
    );
  }
  const { empty } = i18n.favorite;
  // The line break puts the hint on a line of its own below the title.
  if (!transfers.length) return <EmptyListView icon={Icons.repeat} message={`${empty.title}\n${empty.subText}`} />;
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
      {transfers.map((item) => (
        <FavoriteTransactionItem key={item.id} item={item} />
      ))}
    </ScrollView>
  );
});

/** Says in the strip that nothing has been saved yet. */
const EmptyTransactions = observer(function EmptyTransactions() {
  // The circle's opacity fades the icon inside it too, while the text beside it needs its own.
  return (
    <View testID={ids.emptyTransactions.id} style={styles.empty}>
      <QorView bgColor="level4" style={styles.circle}>
        <QorIcon icon={Icons.receiptList} size={50} color={getTheme().text.secondary} />
      </QorView>
      <QorText isSecondary style={styles.faint}>
        {i18n.homeScreen.emptyFavoriteTransactions}
      </QorText>
    </View>
  );
});

/**
 * The strip's padding belongs to its content and not to the scroll view, so the first card starts
 * indented but cards can scroll up to the edge.
 */
const styles = StyleSheet.create({
  list: { paddingVertical: Metrics.padding.screen.vertical },
  strip: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 10 },
  empty: { alignItems: 'center', gap: 10 },
  circle: { width: 100, height: 100, borderRadius: 50, alignItems: 'center', justifyContent: 'center', opacity: 0.5 },
  faint: { opacity: 0.5 },
});
