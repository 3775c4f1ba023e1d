/*
 * Shows a switch whose position follows the id of the saved number: an id means on, undefined
 * means off. Turning it on asks for a title and saves through the entry; turning it off asks for
 * confirmation first. The id changes only after the entry has answered, so a failure leaves the
 * switch as it was.
 */
import { observer } from 'mobx-react';
import { useState } from 'react';
import { i18n, showConfirm, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { SwitchRow } from '@/kit/fields/SwitchRow';
import { askForName } from '@/kit/overlays/askForName';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { outcomeOf, textOfOutcome } from '@/model/Sending';
import { User } from '@/model/User';
import type { Line } from './RechargeItems';
import type { RechargeEntry } from './RechargeEntry';
import { providerOf } from './operators';

const maxTitleLength = 20;

/** Saves the number of a purchase, or removes it again. The person's own number is always in the list. */
export const FavoriteSwitch = observer(function FavoriteSwitch({ line, entry }: { line: Line; entry: RechargeEntry }) {
  // The entry is asked for the initial value only. Later changes come through `setSavedId`, and
  // another `line` in the same mounted component would not reset it.
  const [savedId, setSavedId] = useState(entry.savedIdOf(line));
  const { phoneNumber, provider } = line;
  // Both must match: the person's own number with a different operator can still be saved. The
  // return stands after `useState` because hooks must run on every render.
  if (phoneNumber === User.getInstance().mobile && provider === providerOf(phoneNumber)) return null;

  const remove = async (id: number) => {
    const outcome = await outcomeOf(entry.removeFavorite(id));
    if (outcome.state === 'sent') {
      setSavedId(undefined);
      showNotification('success', i18n.favorite.favoriteTransactionRemoved);
    } else showNotification('error', textOfOutcome(outcome));
  };
  // The switch moves once the number is saved or removed.
  const press = () =>
    savedId
      ? showConfirm({ message: i18n.general.areYouSure, closeable: true, onConfirm: () => void remove(savedId) })
      : askForTitle(async (title) => setSavedId(await entry.addFavorite(title, line)));
  return (
    <CardView>
      <SwitchRow label={i18n.recharge.confirm.addFavoriteMobile} isOn={Boolean(savedId)} onPress={press} />
    </CardView>
  );
});

function askForTitle(save: (title: string) => Promise<void>) {
  const { addFavoriteMobile, titleFavoriteMobile, favoriteMobileTitleNeeded, favoriteMobileAdded } =
    i18n.recharge.confirm;
  askForName({
    title: addFavoriteMobile,
    placeholder: titleFavoriteMobile,
    maxLength: maxTitleLength,
    missing: favoriteMobileTitleNeeded,
    onName: (title, sheet) =>
      runInSheet(sheet, () => save(title), {
        success: favoriteMobileAdded,
        // The error is not looked at: one general text serves for any failure.
        textOf: () => i18n.exceptions.UnknownException,
      }),
  });
}
