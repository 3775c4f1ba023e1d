import { Const, StorageUtils, change } from '@/foundation';
import type { CustomerState } from '@/services';
import { User } from './User';

/** Where somebody stands: as the bank says it, or as only the app knows it. */
export type DefineCustomerState =
  | CustomerState
  /** Their identity is proved, and they may enter what the bank has to know. */
  | 'PERSONAL_INFO_INAUGURATE_DEPOSIT'
  /** An order may have been paid, but the bank doesn't know of it. */
  | 'ORDER_LOST'
  /** They have a user name. The code that the bank has sent lets the app in. */
  | 'OAUTH_OTP'
  | 'RESET_PASSWORD_IS_DONE';

/** An order for an account that the person has paid, or may have paid. */
export interface AccountOrder {
  /** The bank has accepted it. Otherwise no answer has come. */
  isPaid: boolean;
  /** In epoch milliseconds. */
  at: number;
}

const { defineCustomerLevel, accountOrder } = Const.storageKeys;

/** Remembers how far the person has come in opening an account, so that the home tab can say it without asking. */
export function saveLevel(level: DefineCustomerState) {
  User.getInstance().userBannerStatus = level;
  return StorageUtils.setItem(defineCustomerLevel, level);
}

/** Remembers an order until the bank's state shows it, so that nobody is asked to pay again meanwhile. */
export function saveOrder(order: AccountOrder | undefined) {
  change<User>(User.getInstance(), { accountOrder: order });
  StorageUtils.setItem(accountOrder, order ? JSON.stringify(order) : '').catch(() => {});
}

async function readOrder() {
  try {
    return JSON.parse((await StorageUtils.getItem(accountOrder)) || 'null') as AccountOrder | null;
  } catch {
    return null;
  }
}

export async function getBannerStatusFromStorage() {
  const order = await readOrder();
  const level = await StorageUtils.getItem(defineCustomerLevel).catch(() => null);
  change<User>(User.getInstance(), {
    accountOrder: order ?? undefined,
    userBannerStatus: (level as DefineCustomerState) || 'CREATE_CUSTOMER',
  });
}
