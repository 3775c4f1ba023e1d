import { makeAutoObservable } from 'mobx';
import { Const } from '@/foundation';
import type { OndiraUserInfo } from '@/native';
import { Session } from '@/services/Session';
import type { UserDefinitionValues } from './UserDefinitionValues';
import { forwardFields } from './forwardFields';
import type { AccountOrder, DefineCustomerState } from './openingLevel';
import { forget, instanceOf } from './stores';

/** The signed-in user. A field is unset until it has been loaded. */
export class User {
  /** The login. */
  declare token: string | undefined;
  name?: string | null;
  /** The national id. */
  ssn?: string | null;
  mobile?: string | null;
  /** Set by the e-mail sign-in of the group expenses only. */
  email?: string | null;
  /** The device's id as the server knows it. */
  uniqueId?: string;
  referralCode?: string;
  /** False when the server holds no valid push token for this device. */
  isNotificationTokenValid?: boolean;
  /** True while amounts are shown, in spite of the name, under which it is also stored. */
  hiddenAmount?: boolean;
  /** What the user may use, by the server's names. */
  permissions?: { name: string }[];
  /** The user has credit lines. */
  creditWallet?: boolean;
  /** A deposit number. */
  defaultDeposit?: string;

  // How far the user has come in opening an account at the partner bank.
  /** Kept on the phone by `saveLevel`. Empty until it has been read. */
  userBannerStatus: DefineCustomerState | '' = '';
  /** Where the bank says that they stand. */
  defineCustomerUserState?: string;
  /** Kept on the phone by `saveOrder` until the bank's state shows it. */
  accountOrder?: AccountOrder;
  /** At the bank. */
  defineCustomerUserName = '';
  userDefinitionValues?: UserDefinitionValues;
  /** The face-verification kit knows their face. */
  userIsEnrolled = false;
  /** What it knows of them. It is asked once, and again after they have shown their face. */
  ondiraInformation?: OndiraUserInfo | null;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    forwardFields(this, Session, 'token');
  }

  /** They haven't begun to open an account yet. */
  get isCreateCustomerBannerStatus() {
    return !this.userBannerStatus || this.userBannerStatus === 'CREATE_CUSTOMER';
  }

  static getInstance() {
    return instanceOf(User);
  }

  destroy() {
    this.token = undefined;
    forget(User);
  }

  /** The user's name. The built-in user of the group expenses has none that is shown. */
  displayName() {
    return this.name === Const.auth.systemUser.username ? '' : (this.name ?? undefined);
  }
}
