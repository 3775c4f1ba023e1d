import { Const, StorageUtils } from '@/foundation';
import type { CustomerState } from '@/services';
import { User } from './User';

/** Where somebody stands: as the bank says it, or as only the app knows it. */
export type DefineCustomerState =
  | CustomerState
  /** Their identity is proved, and they may enter what the bank has to know. */
  | 'PERSONAL_INFO_INAUGURATE_DEPOSIT'
  /** The bank doesn't know of an order that was sent to it. */
  | 'ORDER_LOST'
  /** They have a user name. The code that the bank has sent lets the app in. */
  | 'OAUTH_OTP'
  | 'RESET_PASSWORD_IS_DONE';

const { defineCustomerLevel } = Const.storageKeys;

/** Remembers how far the person has come in opening an account, so that the home tab can say it without asking. */
export function saveLevel(level: DefineCustomerState) {
  User.getInstance().userBannerStatus = level;
  return StorageUtils.setItem(defineCustomerLevel, level);
}

export async function getBannerStatusFromStorage() {
  const level = await StorageUtils.getItem(defineCustomerLevel).catch(() => null);
  User.getInstance().userBannerStatus = (level as DefineCustomerState) || 'CREATE_CUSTOMER';
}
