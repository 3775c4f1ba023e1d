import { observer } from 'mobx-react';
import { Icons, i18n } from '@/foundation';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { Favorites } from '@/model/Favorites';
import { BaseScreen, ScreenView } from '@/shell';
import { FavoriteSkeleton } from './FavoriteTransactionItem';
import { FavoriteTransactionList } from './FavoriteTransactionList';
import { showAddFavoriteTransferModal } from './favoriteTransferModal';

/** All saved transfers: to send them again, to change them and to add new ones. */
export const FavoriteTransactionsScreen = observer(
  class FavoriteTransactionsScreen extends BaseScreen {
    override componentDidMount() {
      void Favorites.getInstance().list.refresh();
    }

    override render() {
      const { list, transfers } = Favorites.getInstance();
      const { state, refresh } = list;
      // Another phone may have changed whom they pay, so old ones are shown only if no new ones can be had.
      const isKnown = state === 'loaded' || (state === 'failed' && transfers.length > 0);
      const { newFavorite } = i18n.favorite;
      return (
        <ScreenView
          title={i18n.homeScreen.favoriteTransactions}
          hasPadding
          footerButtons={[{ text: newFavorite, startIcon: Icons.add, onPress: showAddFavoriteTransferModal }]}
        >
          {isKnown && state === 'failed' && <ErrorView size="small" onTryAgain={() => void refresh()} />}
          <LoadView load={{ state, value: isKnown ? transfers : undefined, refresh }} waiting={<FavoriteSkeleton />}>
            {() => <FavoriteTransactionList />}
          </LoadView>
        </ScreenView>
      );
    }
  },
);
