import { makeAutoObservable } from 'mobx';
import { changeI18n, Display, Language } from '@/foundation';
import type { ServerProperties } from '@/services';
import { Session } from '@/services/Session';
import { forwardFields } from './forwardFields';
import { instanceOf } from './stores';

/** The state of the app itself, whoever is signed in. */
export class System {
  /** One of `DISPLAY_VARIANT_VALUES`. */
  declare displaySetting: string;
  /** Counts the changes of theme. */
  declare themeRevision: number;

  declare serverAddress: string | undefined;
  declare noNetworkError: boolean;
  declare tokenExpireModalIsShowing: boolean;
  declare isLogoutCalled: boolean;

  /** The user has saved a new order of services, which the home tab hasn't shown yet. */
  favoritesServicesChanged = false;
  /** Loaded after each login. */
  properties?: ServerProperties;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    forwardFields(this, Display, 'displaySetting', 'themeRevision');
    forwardFields(this, Session, 'serverAddress', 'noNetworkError', 'tokenExpireModalIsShowing', 'isLogoutCalled');
    this.isEnglish = false;
  }

  static getInstance() {
    return instanceOf(System);
  }

  get isEnglish() {
    return Language.isEnglish;
  }

  set isEnglish(isEnglish) {
    changeI18n(isEnglish ? 'en' : 'fa');
  }

  bumpThemeRevision() {
    this.themeRevision += 1;
  }
}

// From here on the app speaks Persian.
System.getInstance();
