import { bankPlaceholder, banksLogo } from './pictures/bankLogos';
import alert from './pictures/alert.svg';
import allBanks from './pictures/allBanks.svg';
import avatar from './pictures/avatar.svg';
import drivingOffence from './pictures/bill/drivingOffence.svg';
import electricity from './pictures/bill/electricity.svg';
import gas from './pictures/bill/gas.svg';
import mobile from './pictures/bill/mobile.svg';
import municipality from './pictures/bill/municipality.svg';
import payById from './pictures/bill/payById.svg';
import tax from './pictures/bill/tax.svg';
import telephone from './pictures/bill/telephone.svg';
import water from './pictures/bill/water.svg';
import darkMode from './pictures/darkMode.svg?no-inline';
import errorAllBanks from './pictures/errorAllBanks.svg?no-inline';
import errorSmall from './pictures/errorSmall.svg';
import fingerScan from './pictures/fingerScan.svg?no-inline';
import gift from './pictures/gift.svg?no-inline';
import homeEmpty from './pictures/homeEmpty.svg?no-inline';
import homeLogoDark from './pictures/homeLogoDark.svg';
import homeLogoLight from './pictures/homeLogoLight.svg';
import lightMode from './pictures/lightMode.svg?no-inline';
import logo from './pictures/logo.svg';
import logoBig from './pictures/logoBig.svg';
import logoWhite from './pictures/logoWhite.svg';
import badge from './pictures/moving/badge.svg?raw';
import chartPlaceholder from './pictures/moving/chartPlaceholder.svg?raw';
import dragHint from './pictures/moving/dragHint.svg?raw';
import loading from './pictures/moving/loading.svg?raw';
import movingLogo from './pictures/moving/logo.svg?raw';
import success from './pictures/moving/success.svg?raw';
import credit from './pictures/onboarding/credit.svg?no-inline';
import creditBackground from './pictures/onboarding/creditBackground.svg?no-inline';
import finance from './pictures/onboarding/finance.svg?no-inline';
import financeBackground from './pictures/onboarding/financeBackground.svg?no-inline';
import sorvanik from './pictures/onboarding/sorvanik.svg?no-inline';
import sorvanikBackground from './pictures/onboarding/sorvanikBackground.svg?no-inline';
import irancell from './pictures/operators/irancell.svg';
import irancellData from './pictures/operators/irancellData.svg';
import mtn from './pictures/operators/mtn.svg';
import rightel from './pictures/operators/rightel.svg';
import profileSide from './pictures/profileSide.svg';
import receiptBackgroundDark from './pictures/receiptBackgroundDark.svg';
import receiptBackgroundLight from './pictures/receiptBackgroundLight.svg';
import splashBackground from './pictures/splashBackground.svg';
import main from './pictures/tabs/main.svg';
import mainActive from './pictures/tabs/mainActive.svg';
import profile from './pictures/tabs/profile.svg';
import profileActive from './pictures/tabs/profileActive.svg';
import services from './pictures/tabs/services.svg';
import servicesActive from './pictures/tabs/servicesActive.svg';
import transactions from './pictures/tabs/transactions.svg';
import transactionsActive from './pictures/tabs/transactionsActive.svg';
import tick from './pictures/tick.svg';
import topUp from './pictures/topUp.svg?no-inline';
import transfer from './pictures/transfer.svg?no-inline';
import wallet from './pictures/wallet.svg';

/** For a picture that suits both themes, where callers choose by theme. */
const both = (picture: string) => ({ light: picture, dark: picture });

/**
 * The pictures of the app, as addresses for images. Those without `light` and `dark` suit both themes.
 * Large ones are files of their own (`?no-inline`) and are loaded when they are first shown.
 */
export const Images = {
  bottomTabs: {
    main: { normal: main, active: mainActive },
    services: { normal: services, active: servicesActive },
    transactions: { normal: transactions, active: transactionsActive },
    profile: { normal: profile, active: profileActive },
  },
  /** By SWIFT code. Show `bankPlaceholder` for banks that are missing here. */
  banksLogo,
  bankPlaceholder,
  allBanks,
  errorSmall,

  zefLogo: both(logo),
  /** For coloured backgrounds, such as the splash screen's. */
  logoWhite,
  /** The large logo of the sign-in screen. */
  logoBig,
  /** The logo with the app's name, for the top bar of the home screen. */
  homeLogo: { light: homeLogoLight, dark: homeLogoDark },
  wallet: both(wallet),

  bill: {
    gas: both(gas),
    electricity: both(electricity),
    water: both(water),
    payById: both(payById),
    telephone: both(telephone),
    mobile: both(mobile),
  },
  /** The kinds of bills that are paid by bill id and payment id. */
  payIdBill: { municipality, tax, drivingOffence },
  /** By the names that `StringUtils.getOperator` gives. */
  mobileOperators: {
    IRANCELL: both(irancell),
    IRANCELL_DATA: both(irancellData),
    MTN: both(mtn),
    RIGHTEL: both(rightel),
  },

  alert,
  fingerScan,
  gift,
  avatar,
  profileRight: profileSide,
  profileLeft: profileSide,
  lightMode,
  darkMode,
  tick,
  /** The background of a receipt and of the centre of the assets chart. */
  receiptBackground: { light: receiptBackgroundLight, dark: receiptBackgroundDark },

  transfer,
  /** The home banner of top-ups and internet packages. */
  topUp,
  homeEmpty: both(homeEmpty),
  errorAllBanks: both(errorAllBanks),

  splashBackground,
  /** The pages of the introduction. White text covers their lower third. */
  onboarding: {
    // `color` shows until the background has been loaded.
    sorvanik: { color: '#7d3044', background: sorvanikBackground, picture: sorvanik },
    finance: { color: '#12436e', background: financeBackground, picture: finance },
    credit: { color: '#0a5140', background: creditBackground, picture: credit },
  },

  /**
   * Moving pictures for `AnimationView`. These are not addresses but the text of an SVG with CSS animations, which
   * `AnimationView` puts into the page and controls. All animations of one picture must last equally long and keep
   * their last state.
   */
  animations: { loading, chartPlaceholder, success, logo: movingLogo, badge, dragHint },
};
