import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icons, i18n } from '@/foundation';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { BaseScreen, ScreenView } from '@/shell';
import { FavItemSkeleton, FavoriteTransactionItem } from './FavoriteTransactionItem';
import { FavoriteTransferForm } from './FavoriteTransferForm';
import { loadOfFavorites } from './savedTransfers';
import { showFavoriteTransferModal } from './showFavoriteTransferModal';

/** All saved transfers: to send them again, to change them and to add new ones. */
export const FavoriteTransactionsScreen = observer(
  class FavoriteTransactionsScreen extends BaseScreen {
    load = loadOfFavorites();
    /** The form whose sheet is closed while an account for it is chosen on another screen. */
    waitingForm: FavoriteTransferForm | undefined;

    override componentDidMount() {
      void this.load.refresh();
    }

    override onShow() {
      const form = this.waitingForm;
      this.waitingForm = undefined;
      if (form) this.showForm(form);
    }

    showForm(form: FavoriteTransferForm) {
      showFavoriteTransferModal(form, () => (this.waitingForm = form));
    }

    edit = (favorite: FavoriteTransfer) => this.showForm(new FavoriteTransferForm(favorite));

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
          footerButtons={[
            { text: newFavorite, startIcon: Icons.add, onPress: () => this.showForm(new FavoriteTransferForm()) },
          ]}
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
                  <FavoriteTransactionItem key={favorite.id} favorite={favorite} onEdit={this.edit} />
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
