import { makeAutoObservable } from 'mobx';
import { changeI18n, Display, Language } from '@/foundation';
import { instanceOf } from './stores';

/** The server's settings. */
export interface ServerProperties {
  /** The largest amount of a single transfer, in rials. */
  transferConfigsDto?: { rtgsMaxAmount?: number };
  onlineSupportConfigurationDto?: { url?: string };
}

/** The state of the app itself, whoever is signed in. */
export class System {
  /** The user has saved a new order of services, which the home tab hasn't shown yet. */
  favoritesServicesChanged = false;
  /** Loaded after each login. */
  properties?: ServerProperties;
  serverAddress?: string;
  tokenExpireModalIsShowing = false;
  noNetworkError = false;
  isLogoutCalled = false;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    this.isEnglish = false;
  }

  static getInstance() {
    return instanceOf(System);
  }

  get themeRevision() {
    return Display.themeRevision;
  }

  bumpThemeRevision() {
    Display.themeRevision += 1;
  }

  /** One of `DISPLAY_VARIANT_VALUES`. */
  get displaySetting() {
    return Display.displaySetting;
  }

  set displaySetting(setting) {
    Display.displaySetting = setting;
  }

  get isEnglish() {
    return Language.isEnglish;
  }

  /** Also makes the language's texts the active ones. */
  set isEnglish(isEnglish) {
    changeI18n(isEnglish ? 'en' : 'fa');
    Language.isEnglish = isEnglish;
  }
}

// Texts are English until this store exists.
System.getInstance();
