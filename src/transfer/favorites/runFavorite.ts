import { observable } from 'mobx';
import { BankUtils } from '@/model/BankUtils';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { previewAgain } from '@/payment/previewAgain';
import { BaseScreen } from '@/shell';
import { partyOf } from './partyOf';

/** The saved transfer whose preview is on its way. There is only one at a time. */
const running = observable.box<number>();

export const isRunning = ({ id }: FavoriteTransfer) => running.get() === id;

/** Opens the preview of a saved transfer, unless the person has left the screen before that is ready. */
export async function runFavorite({ id, favoriteData: { source, destination, amount = 0 } }: FavoriteTransfer) {
  if (running.get() !== undefined || !BankUtils.getBankAvailable(true)) return;
  const screen = BaseScreen.currentId;
  running.set(id);
  await previewAgain(
    { source: partyOf(source), destination: partyOf(destination), amount, favoriteId: id },
    () => BaseScreen.currentId === screen,
  );
  running.set(undefined);
}
