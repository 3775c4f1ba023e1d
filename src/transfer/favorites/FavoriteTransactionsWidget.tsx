import { observer } from 'mobx-react';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { ShowAll } from '@/kit/lists/ShowAll';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { Screens, navigateTo } from '@/shell';
import { partyOf } from './partyOf';
import { isRunning, runFavorite } from './runFavorite';
import { loadOfFavorites } from './savedTransfers';

const ids = TestIds.mainScreen.scrollView.favoriteTransactionWidget;
/** How many saved transfers the strip shows. */
const count = 3;

/** The newest saved transfers, to send one with a tap. Nothing is drawn for somebody without any. */
export const FavoriteTransactionsWidget = observer(function FavoriteTransactionsWidget() {
  const [load] = useState(loadOfFavorites);
  useEffect(() => void load.refresh(), [load]);
  const favorites = Favorites.getInstance().transfers.slice(0, count);
  const isLoading = load.state === 'new' || load.state === 'loading';
  if (!isLoading && !favorites.length) return <View style={styles.nothing} />;
  return (
    <View testID={ids.id} style={styles.widget}>
      <View style={styles.header}>
        <QorText fontWeight="semiBold">{i18n.homeScreen.favoriteTransactions}</QorText>
        <ShowAll testId={ids.header.showAll.id} onPress={() => navigateTo({ screen: Screens.favoriteTransactions })} />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {isLoading
          ? Array.from({ length: count }, (_, index) => <WaitingCard key={index} />)
          : favorites.map((favorite) => <FavoriteCard key={favorite.id} favorite={favorite} />)}
      </ScrollView>
    </View>
  );
});

const FavoriteCard = observer(function FavoriteCard({ favorite }: { favorite: FavoriteTransfer }) {
  const { source, amount } = favorite.favoriteData;
  return (
    <View>
      <CardView
        radius={Metrics.radius.M}
        marginBottom={0}
        borderColor="level5"
        onPress={() => void runFavorite(favorite)}
        style={styles.card}
      >
        <View style={styles.line}>
          <QorIcon icon={Icons.repeat} size={20} color={getTheme().text.secondary} />
          <QorText numberOfLines={1} isCut style={styles.title}>
            {favorite.title}
          </QorText>
        </View>
        <View testID={ids.item.id} style={styles.line}>
          <BankLogo noBackground swiftCode={partyOf(source).bank?.swiftCode} style={styles.logo} />
          <QorIcon icon={Icons.left} size={16} color={getTheme().background.level5} />
          <AmountView currencyActive amount={amount} size={16} />
        </View>
      </CardView>
      {isRunning(favorite) && <Loading visible type="cover" width={50} height={50} />}
    </View>
  );
});

const WaitingCard = () => (
  <CardView radius={Metrics.radius.M} marginBottom={0} borderColor="level5" style={styles.card}>
    <View style={styles.line}>
      <QorSkeletonCircle diameter={20} />
      <QorSkeletonLine width={90} />
    </View>
    <QorSkeletonLine width={120} height={20} />
  </CardView>
);

const styles = StyleSheet.create({
  nothing: { height: 20 },
  widget: { marginBottom: 20 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: Const.screenPaddingHorizontal,
  },
  cards: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 10 },
  card: { width: 200, height: 92, padding: 14, justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, minWidth: 0 },
  logo: { marginStart: 0, marginEnd: 0 },
});
