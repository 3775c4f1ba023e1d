import { Const, getTheme, i18n } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { AppState, BackHandler, Keyboard, Navigation, type ScreenOptions, type Subscription, warn } from '@/native';
import { Services, Session } from '@/services';
import { LinkListener } from './LinkListener';
import type { PropsOf, ScreenEntry } from './Screens';
import { animationNavigation, stackRootAnimation } from './animations';
import { getBottomTabs, getCurrentTabIndex } from './bottomTabs';
import { startFailed } from './failure';
import { BOTTOM_TABS, SCREENS_ROOT, TAB_IDS } from './ids';
import {
  applyGlobalNavigationTheme,
  applyScreenNavigationTheme,
  buildNavigationThemeOptions,
  statusBarStyle,
} from './navigationTheme';

interface Appearance {
  /** The title of the new screen, unless `props` has one. */
  title?: string;
  /** The screen slides up over a black background. */
  isModal?: boolean;
  statusBar?: ScreenOptions['statusBar'];
  /** Called once the screen has replaced all others. */
  callback?: () => void;
}

/** A screen with the props that it takes. They can only be left out if it needs none. */
export type NavigateOptions<Screen> = Appearance & { screen: ScreenEntry<Screen> } & (object extends PropsOf<Screen>
    ? { props?: PropsOf<Screen> }
    : { props: PropsOf<Screen> });

export interface ScreenProps {
  componentId: string;
}

/** The frame that a screen is drawn in, as far as it adds banks. */
interface BankFrame {
  showAddBankModal(): void;
  showConfirmationModal(bank: Bank): void;
}

const navigateGap = 100;
const exitWindow = 2000;
const logoutPatience = 1000;

/** The base class of all screens. It navigates, handles the back key and follows the theme. */
export class BaseScreen<Props = object, State = object> extends LinkListener<Props & ScreenProps, State> {
  /** The screen that became visible last. */
  static current: BaseScreen | undefined;
  static currentId: string | undefined;
  private static readonly open = new Map<string, BaseScreen>();

  /** Pending while a screen opens above this one. */
  opening: Promise<unknown> | undefined;
  private isLeaving = false;
  private hasAppeared: boolean;
  /** Pending while this screen is being closed. */
  private popping: Promise<unknown> | undefined;
  backClickPressed = false;
  private lastNavigation = -Infinity;
  private doubleBackTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly subscriptions: Subscription[];
  /** What follows this screen, once its work is done. */
  private following: (() => void) | undefined;
  /** What this screen pays. While that runs, the back key does nothing. Hand it to `ScreenView` too, which covers the screen. */
  payment?: { readonly isSending: boolean };

  constructor(props: Props & ScreenProps) {
    super(props);
    const { componentId } = props;
    // React doesn't unmount a screen whose first drawing fails. The one that stands in its place ends its subscriptions.
    BaseScreen.open.get(componentId)?.unsubscribe();
    BaseScreen.open.set(componentId, this as unknown as BaseScreen);
    // The first screen may navigate before it has been told that it appeared. One that replaces another is never told.
    this.hasAppeared = BaseScreen.currentId === componentId;
    if (!BaseScreen.current || this.hasAppeared) this.becomeCurrent();
    this.subscriptions = [
      BackHandler.addListener(() => this.onAndroidBackButtonPress()),
      Navigation.onAppear(componentId, () => this.appeared()),
      AppState.addListener((state) => {
        // Also while this screen still comes in: it may have its figures already.
        if (state === 'active' && Navigation.shownScreen() === componentId) this.loadFigures();
      }),
      Const.eventEmitter.addListener(Const.eventEmitterListeners.displaySettingChanged, () =>
        this._setNavigationMergeOptions(),
      ),
    ];
  }

  override componentDidMount() {
    this.loadFigures();
  }

  override componentWillUnmount() {
    this.unsubscribe();
    clearTimeout(this.doubleBackTimer);
    this.deactivateListener();
  }

  private unsubscribe() {
    for (const subscription of this.subscriptions) subscription.remove();
    if ((BaseScreen.open.get(this.props.componentId) as unknown) === this)
      BaseScreen.open.delete(this.props.componentId);
  }

  private becomeCurrent() {
    BaseScreen.current = this as unknown as BaseScreen;
    BaseScreen.currentId = this.props.componentId;
  }

  private appeared() {
    this.becomeCurrent();
    this._setNavigationMergeOptions();
    if (this.hasAppeared) this.loadFigures();
    this.hasAppeared = true;
    this.onShow();
    this.follow();
  }

  /**
   * Asks for the balances and debts that this screen shows, and keeps the old ones in sight until the answer comes. Called
   * when the screen opens, when the person comes back to it, and when they come back to the app: money may have come or
   * gone meanwhile. A screen with a `componentDidMount` of its own calls this one too.
   */
  loadFigures() {}

  /** Called each time the screen becomes visible. */
  onShow() {}

  _setNavigationMergeOptions() {
    applyScreenNavigationTheme(this.props.componentId);
  }

  // Navigation

  get isNavigating() {
    return this.opening !== undefined;
  }

  /**
   * Opens a screen above this one. A call is ignored while another screen opens, so that a double tap opens only one.
   */
  navigateTo<Screen>(options: NavigateOptions<Screen>) {
    if (this.popping) {
      // A screen that is being closed can't open another one, so the screen below it does.
      if (BaseScreen.currentId === this.props.componentId)
        void this.popping.then(() => BaseScreen.current?.navigateTo(options));
      return;
    }
    const now = performance.now();
    if (now - this.lastNavigation < navigateGap) return;
    this.lastNavigation = now;
    Keyboard.dismiss();
    if (this.isNavigating) return;
    this.opening = Navigation.push(this.props.componentId, {
      name: options.screen.name,
      props: { title: options.title, ...options.props },
      options: { ...this.screenOptions(options), animations: animationNavigation(options.isModal) },
    })
      .catch((error: unknown) => {
        warn('The screen could not open:', error);
        // The code of the new screen could not be loaded. If the person has left this screen, the message would only
        // confuse.
        if (BaseScreen.currentId === this.props.componentId) {
          this.showNotification({ type: 'error', title: i18n.exceptions.ERR_NETWORK });
        }
      })
      .finally(() => {
        this.opening = undefined;
        this.follow();
      });
  }

  private screenOptions({ isModal, statusBar }: Appearance): ScreenOptions {
    const { background } = getTheme().background;
    return {
      statusBar: statusBar ?? { backgroundColor: background, style: statusBarStyle() },
      layout: { backgroundColor: isModal ? '#000000' : background },
      navigationBar: { backgroundColor: background },
    };
  }

  /** Closes this screen, or with `toRoot` also those below it. If it is gone already, it closes nothing else. */
  navigatePop(toRoot = false) {
    const { componentId } = this.props;
    if (toRoot) {
      Navigation.popToRoot(componentId).catch(() => {});
      return;
    }
    if (this.isLeaving) return;
    // A second press must not close the screen below as well.
    this.popping ??= Navigation.pop(componentId)
      .catch(() => {})
      .finally(() => (this.popping = undefined));
  }

  /**
   * This screen's work is done: `next` follows. If the person has opened something above it meanwhile, such as a tapped
   * notification, that happens when they come back. The way back from what followed leads past this screen.
   */
  giveWay(next = () => this.navigatePop(true)) {
    this.following = next;
    this.follow();
  }

  private follow() {
    const next = this.following;
    if (!next || this.isNavigating || Navigation.shownScreen() !== this.props.componentId) return;
    this.following = () => this.navigatePop(true);
    // This is no second tap.
    this.lastNavigation = -Infinity;
    next();
  }

  /** Replaces all screens by one. Further calls are ignored while it is loaded. */
  resetToScreen<Screen>(options: NavigateOptions<Screen>) {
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

  /** Replaces all screens by the home tabs. */
  resetToHomeScreen() {
    Keyboard.dismiss();
    const theme = buildNavigationThemeOptions();
    const tabs = getBottomTabs();
    Navigation.setStackRoot(SCREENS_ROOT, {
      id: BOTTOM_TABS,
      tabs,
      options: {
        ...theme,
        bottomTabs: { ...theme.bottomTabs, currentTabId: tabs[getCurrentTabIndex()]!.id },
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
    if (!this.payment?.isSending) this.onBackPress();
    return true;
  }

  onBackPress() {
    Keyboard.dismiss();
    const tabs: string[] = Object.values(TAB_IDS);
    // All tabs are mounted, and the handler of the home tab was added last, so it handles the press for all of them.
    // Other screens only close themselves.
    if (!tabs.includes(this.props.componentId)) this.navigatePop();
    else if (BaseScreen.currentId === TAB_IDS.MAIN) this.doubleBackToExit();
    else this._navigateToHomeTab();
  }

  /** The second press within two seconds logs out and closes the app. */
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
    // Dropped behind another message, it would look as if nothing had happened, and people would press Back again.
    this.showNotification({ type: 'info', title: i18n.authScreen.confirmLogout, isUrgent: true });
  }

  /**
   * The request needs the current login, so it is sent before the login is deleted. The app closes even if no answer
   * comes.
   */
  private async logOutAndExit() {
    Session.isLogoutCalled = true;
    const patience = new Promise((resolve) => setTimeout(resolve, logoutPatience));
    await Promise.race([Services.user.logout().catch(() => {}), patience]);
    BaseScreen.exitApp();
  }

  // Adding a bank, from a list or a known one

  showAddModal(frame: BankFrame | null) {
    frame?.showAddBankModal();
  }

  showConfirmationModal(frame: BankFrame | null, bank: Bank) {
    frame?.showConfirmationModal(bank);
  }
}
