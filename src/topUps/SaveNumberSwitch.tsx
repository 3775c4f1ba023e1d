/*
 * Connects the general favorite switch to the entry, which does the saving and removing. The saved
 * id is asked of the entry at each render, so the switch follows the observable list of favorites.
 */
import { observer } from 'mobx-react';
import { i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { User } from '@/model/User';
import { FavoriteSwitch } from '@/payment/FavoriteSwitch';
import type { Line } from './RechargeItems';
import type { RechargeEntry } from './RechargeEntry';
import { providerOf } from './operators';

interface Props {
  line: Line;
  entry: RechargeEntry;
}

/** Saves the number of a purchase, or removes it again. The person's own number is always in the list. */
export const SaveNumberSwitch = observer(function SaveNumberSwitch({ line, entry }: Props) {
  const { phoneNumber, provider } = line;
  // The operator has to match as well. If the person's own number gives MCI but RIGHTEL was chosen
  // for it, the switch is shown, because that pair isn't the one the list has anyway.
  if (phoneNumber === User.getInstance().mobile && provider === providerOf(phoneNumber)) return null;
  const { addFavoriteMobile, titleFavoriteMobile, favoriteMobileTitleNeeded, favoriteMobileAdded } =
    i18n.recharge.confirm;
  return (
    <CardView>
      <FavoriteSwitch
        label={addFavoriteMobile}
        savedId={entry.savedIdOf(line)}
        question={{ title: addFavoriteMobile, placeholder: titleFavoriteMobile, missing: favoriteMobileTitleNeeded }}
        success={favoriteMobileAdded}
        save={(title) => entry.addFavorite(title, line)}
        remove={(id) => entry.removeFavorite(id)}
      />
    </CardView>
  );
});
