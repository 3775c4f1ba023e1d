import { Const, StorageUtils } from '@/foundation';
import { User } from './User';

const { defineCustomerLevel } = Const.storageKeys;

/** Remembers how far the person has come in opening an account, so that the home tab can say it without asking. */
export function saveLevel(level: string) {
  User.getInstance().userBannerStatus = level;
  return StorageUtils.setItem(defineCustomerLevel, level);
}

export async function getBannerStatusFromStorage() {
  const level = await StorageUtils.getItem(defineCustomerLevel).catch(() => null);
  User.getInstance().userBannerStatus = level || 'CREATE_CUSTOMER';
}
