/*
 * Gathers constants that the whole app shares, such as server addresses, permission names and menu
 * keys. The addresses are joined from the parts in `baseURL` when the module loads, and the
 * production one is also the default. The event emitter stands beside the names of its events, so
 * that sender and listener can take both from here: an event sent under a name that nobody listens
 * to is dropped without an error. The keyboard names are functions, because they depend on the
 * platform.
 */
import { Platform } from '@/native';
import { addressOf, baseURL } from '../baseURL';
import { config } from '../config';
import { eventEmitter } from '../eventEmitter';

const android = 'android';
/**
 * Shared by `platform` and the keyboard functions, so that both compare with the same word.
 */
const ios = 'ios';

/** The app as a whole: its server, what it may do, what its parts tell each other. */
export const app = {
  platform: { android, ios },
  defaultConfigs: { serverAddress: addressOf(baseURL.production), timeout: 125_000 },
  baseURL: {
    development: addressOf(baseURL.development),
    staging: addressOf(baseURL.staging),
    testing: addressOf(baseURL.testing),
    production: addressOf(baseURL.production),
  },
  downloadLink: { zef: config.DOWNLOAD_LINK },
  /** The names of the server's permissions. A feature is only offered to people who have its permission. */
  permissions: {
    kartabl: {
      getKartablReport: 'getKartablReport',
      getKartablDetailReport: 'getKartablDetailReport',
      markKartablAsRead: 'markKartablAsRead',
      executeKartabl: 'executeKartabl',
      approveKartabl: 'approveKartabl',
      cancelKartabl: 'cancelKartabl',
    },
    wallet: { getUserWallets: 'getUserWallets', showWithdrawButton: 'withdraw' },
    bill: { getBills: 'getBills' },
    pfm: { categorizedStatement: 'getCategorizedStatements' },
    sorvanik: { sorvanik: 'getAllSorvanikGroups' },
    credit: { showWithdrawButton: 'withdrawCredit' },
    widget: { Omvix: 'getAllApplicationWidgets' },
    recharge: { recharge: 'rechargeMobileWithMavolin' },
    defineCostumer: { stateDetail: 'getCustomerStateInquiryDetail' },
  },
  menus: {
    Bill: 'BILL',
    PFM: 'PFM',
    SORVANIK: 'SORVANIK',
    CREDIT: 'CREDIT',
    Statments: 'Statments',
    WALLET: 'Wallet',
    RECHARGE: 'RECHARGE',
    INTERNET: 'INTERNET',
  },
  theme: { light: 'light', dark: 'dark' },
  currency: { IRR: 'IRR' },
  eventEmitter,
  eventEmitterListeners: {
    displaySettingChanged: 'displaySettingChanged',
    clearTransferScreenInputs: 'clearTransferScreenInputs',
    onSslPinningReactiveResponse: 'onSslPinningReactiveResponse',
    onTransferSourceDepositUpdate: 'onTransferSourceDepositUpdate',
    onTransferSourceDepositUpdateSuccess: 'onTransferSourceDepositUpdateSuccess',
  },
  keyboardEvents: {
    // Any platform other than iOS gets the "Did" name.
    show: () => (Platform.OS === ios ? 'keyboardWillShow' : 'keyboardDidShow'),
    // Must make the same choice as `show`, so that a listener gets a matching pair: "Will" with
    // "Will", "Did" with "Did".
    hide: () => (Platform.OS === ios ? 'keyboardWillHide' : 'keyboardDidHide'),
  },
  notificationAction: {
    PayedBillReceipt: 'AUTO_BILL_PAYMENT',
    creditWithdraw: 'NOTIFY_WITHDRAWAL_REQUEST_STATUS',
  },
  deepLinkParameters: { errorCode: 'errorCode', bankId: 'bankId' },
  adTraceEvent: { signup: 'signup', bankName: 'bankName' },
  error: { message: { error: 'Error', generalError: 'General Error' } },
} as const;
