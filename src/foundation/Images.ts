import { banksLogo } from './pictures/bankLogos';
import { svgUri } from './pictures/svg';

const plain = svgUri(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect x="6" y="6" width="36" height="36" rx="12" fill="#00D895"/></svg>',
);
const pair = { light: plain, dark: plain };
const tab = { normal: plain, active: plain };
const moving =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="16" fill="none" stroke="#00D895" stroke-width="4"/></svg>';

/** The pictures that ship with the app, as addresses for images. Those without a light and a dark form suit both themes. */
export const Images = {
  bottomTabs: { main: tab, services: tab, transactions: tab, profile: tab },
  /** By SWIFT code. A code without an entry has no logo: show `bankPlaceholder`. */
  banksLogo,
  bankPlaceholder: plain,
  allBanks: plain,
  errorSmall: plain,

  zefLogo: pair,
  /** The logo large, on the sign-in screen. */
  logoBig: plain,
  /** The logo with the name beside it, for the home screen's top bar. */
  homeLogo: pair,
  wallet: pair,

  bill: { gas: pair, electricity: pair, water: pair, payById: pair, telephone: pair, mobile: pair },
  /** What a bill paid by its ids can turn out to be. */
  payIdBill: { municipality: plain, tax: plain, drivingOffence: plain },
  /** By the operator names of `StringUtils.getOperator`. */
  mobileOperators: { IRANCELL: pair, IRANCELL_DATA: pair, MTN: pair, RIGHTEL: pair },

  alert: plain,
  fingerScan: plain,
  gift: plain,
  avatar: plain,
  profileRight: plain,
  profileLeft: plain,
  lightMode: plain,
  darkMode: plain,
  tick: plain,
  /** Behind a receipt's rows, and in the middle of the assets chart. */
  receiptBackground: pair,

  transfer: plain,
  /** The home banner of top-ups and internet packages. */
  topUp: plain,
  emptyChart: plain,
  homeEmpty: pair,
  errorAllBanks: pair,

  splashBackground: plain,
  /** The pages of the introduction. */
  onboarding: {
    sorvanik: { background: plain, picture: plain },
    finance: { background: plain, picture: plain },
    credit: { background: plain, picture: plain },
  },

  /**
   * Moving pictures for `AnimationView`: not addresses, but the text of an SVG that moves by CSS animations, to be put
   * into the page, where `getAnimations({ subtree: true })` plays, repeats and ends them.
   */
  animations: {
    loading: moving,
    chartPlaceholder: moving,
    chartLoading: moving,
    success: moving,
    /** The badge of an account opening's steps. */
    inProgress: moving,
    /** Shows that tiles can be dragged. */
    dragHint: moving,
  },
};
