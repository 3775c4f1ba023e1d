import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icons, i18n } from '@/foundation';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { Favorites } from '@/model/Favorites';
import { BaseScreen, ScreenView } from '@/shell';
import { FavItemSkeleton, FavoriteTransactionItem } from './FavoriteTransactionItem';
import { loadOfFavorites } from './savedTransfers';
import { showFavoriteTransferModal } from './showFavoriteTransferModal';

/** All saved transfers: to send them again, to change them and to add new ones. */
export const FavoriteTransactionsScreen = observer(
  class FavoriteTransactionsScreen extends BaseScreen {
    load = loadOfFavorites();

    override componentDidMount() {
      void this.load.refresh();
    }

    override render() {
      const { state, refresh } = this.load;
      const { transfers } = Favorites.getInstance();
      const { newFavorite, empty } = i18n.favorite;
      // What another screen has loaded is better than nothing.
      const isKnown = state === 'loaded' || (state === 'failed' && transfers.length > 0);
      return (
        <ScreenView
          title={i18n.homeScreen.favoriteTransactions}
          hasPadding
          footerButtons={[{ text: newFavorite, startIcon: Icons.add, onPress: () => showFavoriteTransferModal() }]}
        >
          <LoadView
            load={{ state, value: isKnown ? transfers : undefined, refresh }}
            waiting={
              <View role="progressbar" style={styles.list}>
                {[0, 1, 2, 3, 4].map((each) => (
                  <FavItemSkeleton key={each} />
                ))}
              </View>
            }
            isEmpty={({ length }) => !length}
            empty={<EmptyListView icon={Icons.repeat} message={`${empty.title}\n${empty.subText}`} />}
          >
            {(favorites) => (
              <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
                {favorites.map((favorite) => (
                  <FavoriteTransactionItem key={favorite.id} favorite={favorite} />
                ))}
              </ScrollView>
            )}
          </LoadView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ list: { paddingVertical: 15 } });
