import { Component } from 'react';
import { Const, getTheme, i18n, showNotification } from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { BackHandler, Keyboard, Links, Navigation, type ScreenOptions, type Subscription } from '@/native';
import { Services, Session } from '@/services';
import type { ScreenEntry } from './Screens';
import { animationNavigation, stackRootAnimation } from './animations';
import { getBottomTabs, getCurrentTab } from './bottomTabs';
import { startFailed } from './failure';
import { BOTTOM_TABS, SCREENS_ROOT, TAB_IDS } from './ids';
import {
  applyGlobalNavigationTheme,
  applyScreenNavigationTheme,
  buildNavigationThemeOptions,
  statusBarStyle,
} from './navigationTheme';

export interface NavigateOptions {
  screen: ScreenEntry;
  props?: object | undefined;
  /** Given to the new screen; a title among the props wins. */
  title?: string;
  /** Slides up from below, over black. */
  isModal?: boolean;
  statusBar?: ScreenOptions['statusBar'];
  /** Called once a new root stands. */
  callback?: () => void;
}

export interface ScreenProps {
  componentId: string;
}

export interface LinkEvent {
  url: string;
}

export interface LinkHandlers {
  loading(argument?: unknown): void;
  error(argument?: unknown): void;
  success(argument?: unknown): void;
}

type LinkCallback = (event: LinkEvent, handlers: LinkHandlers) => void;

const navigateGap = 100;
const exitWindow = 2000;
const logoutPatience = 1000;

/** The base of every screen: it navigates, answers the back key, follows the theme and hears links that come back. */
export class BaseScreen<Props = object, State = object> extends Component<Props & ScreenProps, State> {
  /** The screen that became visible last. */
  static current: BaseScreen | undefined;
  static currentId: string | undefined;

  listener: Subscription | undefined;
  isListenerActive = false;
  isNavigating = false;
  private isLeaving = false;
  /** While this screen moves out. */
  private popping: Promise<unknown> | undefined;
  backClickPressed = false;
  private lastNavigation = -Infinity;
  private doubleBackTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly subscriptions: Subscription[];

  constructor(props: Props & ScreenProps) {
    super(props);
    // The first screen of all may lead on before it has been told that it is shown.
    if (!BaseScreen.current) this.becomeCurrent();
    this.subscriptions = [
      BackHandler.addListener(() => this.onAndroidBackButtonPress()),
      Navigation.onAppear(props.componentId, () => this.appeared()),
      Const.eventEmitter.addListener(Const.eventEmitterListeners.displaySettingChanged, () =>
        this._setNavigationMergeOptions(),
      ),
    ];
  }

  override componentWillUnmount() {
    for (const subscription of this.subscriptions) subscription.remove();
    clearTimeout(this.doubleBackTimer);
    this.deactivateListener();
  }

  private becomeCurrent() {
    BaseScreen.current = this as unknown as BaseScreen;
    BaseScreen.currentId = this.props.componentId;
  }

  private appeared() {
    this.becomeCurrent();
    this._setNavigationMergeOptions();
    this.onShow();
  }

  /** Run each time the screen becomes visible. */
  onShow() {}

  _setNavigationMergeOptions() {
    applyScreenNavigationTheme(this.props.componentId);
  }

  // Navigation

  /** Pushes a screen: one at a time, and not twice for a double tap. */
  navigateTo(options: NavigateOptions) {
    // A screen that has been told to go can't open another: the one below it does.
    if (this.popping) return void this.popping.then(() => BaseScreen.current?.navigateTo(options));
    const now = performance.now();
    if (now - this.lastNavigation < navigateGap) return;
    this.lastNavigation = now;
    Keyboard.dismiss();
    if (this.isNavigating) return;
    this.isNavigating = true;
    Navigation.push(this.props.componentId, {
      name: options.screen.name,
      props: { title: options.title, ...options.props },
      options: { ...this.screenOptions(options), animations: animationNavigation(options.isModal) },
    })
      .catch((error: unknown) => {
        console.warn('The screen could not open:', error);
        // From a screen that has gone nobody expects another; else it is the new one's code that did not come.
        if (BaseScreen.currentId === this.props.componentId) showNotification('error', i18n.exceptions.ERR_NETWORK);
      })
      .finally(() => (this.isNavigating = false));
  }

  private screenOptions({ isModal, statusBar }: NavigateOptions): ScreenOptions {
    const { background } = getTheme().background;
    return {
      statusBar: statusBar ?? { backgroundColor: background, style: statusBarStyle() },
      layout: { backgroundColor: isModal ? '#000000' : background },
      navigationBar: { backgroundColor: background },
    };
  }

  navigatePop(toRoot = false) {
    const { componentId } = this.props;
    if (toRoot) {
      Navigation.popToRoot(componentId).catch(() => {});
      return;
    }
    if (this.isLeaving) return;
    // A second press while the screen moves out must not take away those below it.
    this.popping ??= Navigation.pop(componentId)
      .catch(() => Navigation.popToRoot(TAB_IDS.MAIN).catch(() => {}))
      .finally(() => (this.popping = undefined));
  }

  /** Puts one screen in place of all, however often it is asked for while that one loads. */
  resetToScreen(options: NavigateOptions) {
    if (this.isLeaving) return;
    this.isLeaving = true;
    Navigation.setStackRoot(SCREENS_ROOT, {
      name: options.screen.name,
      props: { ...options.props },
      options: { ...this.screenOptions(options), animations: stackRootAnimation },
    })
      .then(options.callback)
      .catch(startFailed)
      .finally(() => (this.isLeaving = false));
  }

  /** Puts the home tabs in place of all. */
  resetToHomeScreen() {
    Keyboard.dismiss();
    const theme = buildNavigationThemeOptions();
    Navigation.setStackRoot(SCREENS_ROOT, {
      id: BOTTOM_TABS,
      tabs: getBottomTabs(),
      options: {
        ...theme,
        bottomTabs: { ...theme.bottomTabs, currentTabId: getCurrentTab() },
        animations: stackRootAnimation,
      },
    }).catch(startFailed);
  }

  _navigateToHomeTab() {
    applyGlobalNavigationTheme();
    Navigation.mergeOptions(BOTTOM_TABS, { bottomTabs: { currentTabId: TAB_IDS.MAIN } });
  }

  // The back key

  onAndroidBackButtonPress() {
    this.onBackPress();
    return true;
  }

  onBackPress() {
    Keyboard.dismiss();
    const tabs: string[] = Object.values(TAB_IDS);
    // The home tab answers for all tabs. A screen above them answers for itself, also while it still moves in.
    if (!tabs.includes(this.props.componentId)) this.navigatePop();
    else if (BaseScreen.currentId === TAB_IDS.MAIN) this.doubleBackToExit();
    else this._navigateToHomeTab();
  }

  /** The second press within two seconds logs out and leaves. */
  doubleBackToExit() {
    if (this.isLeaving) return;
    clearTimeout(this.doubleBackTimer);
    if (this.backClickPressed) {
      this.isLeaving = true;
      void this.logOutAndExit();
      return;
    }
    this.backClickPressed = true;
    this.doubleBackTimer = setTimeout(() => (this.backClickPressed = false), exitWindow);
    showNotification('info', i18n.authScreen.confirmLogout);
  }

  /** The logout has to leave with the login that it ends; nobody waits long for its answer. */
  private async logOutAndExit() {
    Session.isLogoutCalled = true;
    const patience = new Promise((resolve) => setTimeout(resolve, logoutPatience));
    await Promise.race([Services.user.logout().catch(() => {}), patience]);
    exitApp();
  }

  // Links that come back to the app

  /** The first callback stays in force until `deactivateListener`. */
  activateListener(callback: LinkCallback) {
    if (this.isListenerActive) return;
    this.isListenerActive = true;
    this.listener = this.createListener(
      {
        loading: (argument) => this.handleLoadingListener(argument),
        error: (argument) => this.handleErrorListener(argument),
        success: (argument) => this.handleSuccessListener(argument),
      },
      callback,
    );
  }

  createListener(handlers: LinkHandlers, callback: LinkCallback) {
    return Links.addListener((event) => callback(event, handlers));
  }

  getListenerEmptyStatus() {
    return !this.listener;
  }

  deactivateListener() {
    if (this.listener) this.removeListener(this.listener);
    this.listener = undefined;
    this.isListenerActive = false;
  }

  removeListener(subscription: Subscription) {
    subscription.remove();
  }

  handleLoadingListener(_argument?: unknown) {}
  handleErrorListener(_argument?: unknown) {}
  handleSuccessListener(_argument?: unknown) {}
}
