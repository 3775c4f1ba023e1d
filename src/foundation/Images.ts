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
import emptyChart from './pictures/emptyChart.svg';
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

/** For a picture that is drawn to suit both themes where callers choose one by theme. */
const both = (picture: string) => ({ light: picture, dark: picture });

/**
 * The pictures that ship with the app, as addresses for images. Those without a light and a dark form suit both themes.
 * Large ones are files of their own ("no-inline"), loaded when they are first shown.
 */
export const Images = {
  bottomTabs: {
    main: { normal: main, active: mainActive },
    services: { normal: services, active: servicesActive },
    transactions: { normal: transactions, active: transactionsActive },
    profile: { normal: profile, active: profileActive },
  },
  /** By SWIFT code. A code without an entry has no logo: show `bankPlaceholder`. */
  banksLogo,
  bankPlaceholder,
  allBanks,
  errorSmall,

  zefLogo: both(logo),
  /** For a coloured ground, as on the splash. */
  logoWhite,
  /** The logo large, as on the sign-in screen. */
  logoBig,
  /** The logo with the name beside it, for the home screen's top bar. */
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
  /** What a bill paid by its ids can turn out to be. */
  payIdBill: { municipality, tax, drivingOffence },
  /** By the operator names of `StringUtils.getOperator`. */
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
  /** Behind a receipt's rows, and in the middle of the assets chart. */
  receiptBackground: { light: receiptBackgroundLight, dark: receiptBackgroundDark },

  transfer,
  /** The home banner of top-ups and internet packages. */
  topUp,
  emptyChart,
  homeEmpty: both(homeEmpty),
  errorAllBanks: both(errorAllBanks),

  splashBackground,
  /** The pages of the introduction: white text stands on their lower third. */
  onboarding: {
    // The colour stands until the background has come.
    sorvanik: { color: '#7d3044', background: sorvanikBackground, picture: sorvanik },
    finance: { color: '#12436e', background: financeBackground, picture: finance },
    credit: { color: '#0a5140', background: creditBackground, picture: credit },
  },

  /**
   * Moving pictures for `AnimationView`: not addresses, but the text of an SVG that moves by CSS animations, to be put
   * into the page, where `getAnimations({ subtree: true })` plays, repeats and ends them. All animations of one picture
   * last equally long and keep their last state.
   */
  animations: { loading, chartPlaceholder, success, logo: movingLogo, badge, dragHint },
};
