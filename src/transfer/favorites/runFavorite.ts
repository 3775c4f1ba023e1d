import { observable } from 'mobx';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { previewAgain } from '@/payment/previewAgain';
import { BaseScreen } from '@/shell';
import { requireBank } from '@/accounts/requireBank';
import { partyOf } from './partyOf';

/** The ids of the saved transfers whose previews are on their way. The first that is ready opens. */
const running = observable.set<number>();

export const isRunning = ({ id }: FavoriteTransfer) => running.has(id);

/** Opens the preview of a saved transfer, unless the person has left the screen before that is ready. */
export async function runFavorite(favorite: FavoriteTransfer) {
  const { id, favoriteData } = favorite;
  if (running.has(id) || !requireBank(() => void runFavorite(favorite))) return;
  const { source, destination, amount = 0 } = favoriteData;
  const screen = BaseScreen.currentId;
  running.add(id);
  await previewAgain(
    { source: partyOf(source), destination: partyOf(destination), amount, favoriteId: id },
    () => BaseScreen.currentId === screen,
  );
  running.delete(id);
}
