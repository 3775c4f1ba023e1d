/*
 * Draws one saved transfer as a card with its amount, source account and title, and the
 * placeholder for a list of such cards. Pressing the card hands the transfer to runFavorite, and
 * isRunning then decides whether a loading cover is drawn. The placeholder uses the card's own
 * style, so both keep the same spacing.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { IconButton } from '@/kit/IconButton';
import { Loading } from '@/kit/Loading';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { FavoriteTransactionItemSourceDestinationSection } from './FavoriteTransactionItemSourceDestinationSection';
import { isRunning, runFavorite } from './runFavorite';
import { showFavoriteMenu } from './showFavoriteMenu';

/** A saved transfer: a tap prepares it, and its menu changes or deletes it. */
export const FavoriteTransactionItem = observer(function FavoriteTransactionItem({ item }: { item: FavoriteTransfer }) {
  // The menu button is a sibling laid over the card and not its child, so that pressing it doesn't
  // run the transfer as well. The amount may be missing, as a saved transfer can leave it open,
  // and is passed on as it is.
  return (
    <View>
      <CardView borderColor="level4" onPress={() => void runFavorite(item)} style={styles.card}>
        <View style={styles.amount}>
          <AmountView currencyActive amount={item.favoriteData.amount} size={Metrics.fontSize.XL} />
        </View>
        <FavoriteTransactionItemSourceDestinationSection item={item} />
        <QorText numberOfLines={1} isCut fontWeight="semiBold">
          {item.title}
        </QorText>
      </CardView>
      <View style={styles.menu}>
        <IconButton
          icon={Icons.menu}
          label={`${i18n.general.more} ${item.title}`}
          onPress={() => showFavoriteMenu(item)}
        />
      </View>
      {isRunning(item) && <Loading visible type="cover" width={60} height={60} />}
    </View>
  );
});

/** Stands in for the list while it loads. */
export const FavoriteSkeleton = () => (
  <SkeletonGroup style={styles.list}>
    {[0, 1, 2, 3, 4].map((each) => (
      <FavItemSkeleton key={each} />
    ))}
  </SkeletonGroup>
);

/**
 * Follows the rows of the real card from top to bottom: amount, source label with account, title.
 * A row added to the card needs a counterpart here, or the list will shift when it replaces the
 * placeholder.
 */
const FavItemSkeleton = () => (
  <CardView borderColor="level4" style={styles.card}>
    <QorSkeletonLine width={130} height={20} />
    <View style={styles.line}>
      <QorSkeletonLine width={60} />
      <QorSkeletonLine width={80} />
    </View>
    <QorSkeletonLine width={180} />
  </CardView>
);

/**
 * The menu is placed against the outer view, which wraps the card.
 */
const styles = StyleSheet.create({
  list: { paddingVertical: 15 },
  card: { gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  // The menu is at the end.
  amount: { alignItems: 'flex-start', marginEnd: 40 },
  menu: { position: 'absolute', top: 4, end: 4 },
});
