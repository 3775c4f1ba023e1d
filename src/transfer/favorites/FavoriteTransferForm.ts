import { makeAutoObservable } from 'mobx';
import { StringUtils, i18n } from '@/foundation';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { Favorites } from '@/model/Favorites';
import { getFavoriteModel } from '@/model/getFavoriteModel';
import { ownRecord } from '@/accounts/sources/ownRecords';
import { Services } from '@/services';
import { partyOf } from './partyOf';
import { addFavorite, reloadIfUnknown } from './savedTransfers';

/** What a person fills in to save a transfer, or to change a saved one. */
export class FavoriteTransferForm {
  title = '';
  source: MyselfContactInfo | undefined;
  destination: ContactInfo | undefined;
  amount = 0;

  constructor(
    /** The saved transfer that is changed. It keeps its old values until the server has the new ones. */
    readonly favorite?: FavoriteTransfer,
  ) {
    if (favorite) {
      const { source, destination, amount = 0 } = favorite.favoriteData;
      this.title = favorite.title;
      this.source = ownRecord(partyOf(source));
      this.destination = partyOf(destination);
      this.amount = amount;
    }
    makeAutoObservable(this, { favorite: false });
  }

  /** Says what still has to be filled in. A saved transfer may leave its amount open. */
  get problem() {
    const { title, sourcePlaceholder, destinationPlaceholder, emptyRequiredInquiryValue } = i18n.favorite;
    const missing =
      (!this.title && title) || (!this.source && sourcePlaceholder) || (!this.destination && destinationPlaceholder);
    return missing ? StringUtils.replacePlaceholders(emptyRequiredInquiryValue, missing) : undefined;
  }

  async save() {
    const { favorite, title, amount } = this;
    const model = getFavoriteModel({ source: this.source!, destination: this.destination!, amount });
    if (!favorite) {
      await addFavorite(title, model);
      return;
    }
    const { source, destination } = model;
    const { description, reasonCode } = favorite.favoriteData;
    await reloadIfUnknown(
      Services.favorite.updateTransaction({
        transactionId: favorite.id,
        title,
        source,
        destination,
        amount,
        description,
        reasonCode,
        // The saved one stays.
        transferType: undefined,
      }),
    );
    Favorites.setItemTitle(favorite.id, title);
    Favorites.changeItem(favorite.id, {
      favoriteData: { ...favorite.favoriteData, source, destination, amount },
    });
  }
}
