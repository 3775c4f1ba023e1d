import { Platform, Screen } from '@/native';
import { addressOf, baseURL } from './baseURL';
import { billsItem, creditCategories, operatorPrefix } from './categories';
import { config } from './config';
import { eventEmitter } from './eventEmitter';
import { dates } from './texts/persian/dates';

const android = 'android';
const ios = 'ios';
const panFormat = '####  ####  ####  ####';

/** The one table of fixed values: names under which things are stored, limits, sizes, formats, codes. */
export const Const = {
  defaultConfigs: { serverAddress: addressOf(baseURL.production), timeout: 125_000 },
  baseURL: {
    development: addressOf(baseURL.development),
    staging: addressOf(baseURL.staging),
    testing: addressOf(baseURL.testing),
    production: addressOf(baseURL.production),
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
  LTR_CHAR: '\u200E',
  RTL_CHAR: '\u200F',
  eventEmitter,

  panFormat,
  ibanFormat: '#### #### #### #### #### ##',
  ibanIRFormat: '#### #### #### #### #### #### ##',
  ibanIRFormatTextInput: '## #### #### #### #### #### ##',

  maxSecondPinLength: 4,
  maxTicketLength: 8,
  maxCVV2Length: 4,
  maxAmountLength: 14,
  maxCardLength: 16,
  maxIbanLength: 24,
  maxMonth: 12,

  topBarHeaderHeight: 70,
  topBarActionButtonWidth: 60,
  topBarIconSize: 25,
  topBarDefaultIconSize: 25,
  screenHeight: Screen.height,
  screenWidth: Screen.width,
  maxFontSize: 1.2,
  screenPaddingHorizontal: 15,
  barChartNormalHeight: 300,
  barChartMiniHeight: 50,
  cardDefaultRadius: 20,
  staticWidthChips: Screen.width / 3.8,

  /** Seconds of a one-time password's countdown when the server names none. */
  ticketDefaultTimeout: 120,
  platform: { android, ios },
  downloadLink: { zef: config.DOWNLOAD_LINK },

  status: {
    color: { WAITING_OR_CREATED: 'yellow', APPROVED: 'green', CANCELLED: 'secondary', DENIED: 'red' },
    wallet: {
      color: {
        SUCCESSFUL: 'green',
        WAIT_FOR_ROLLBACK: 'yellow',
        WAIT_FOR_RETRY: 'yellow',
        ROLLED_BACK: 'secondary',
        WAIT_FOR_KARTABL_REGISTRATION: 'yellow',
        KARTABL_REGISTERED: 'green',
        FAILED: 'red',
      },
    },
  },

  dateFormat: {
    fullDayFullYear: 'dddd jD jMMMM jYYYY',
    fullDayFullYearMiladi: 'dddd D MMMM YYYY',
    fullDay: 'dddd',
    year: 'jYYYY',
    month: 'jM',
    yearMonth: 'jYYYY/jM',
    yearMonthCompact: 'jYYjMM',
    yearMonthDay: 'jYYYY_jM_jD',
    yearMonthDaySlash: 'jYYYY/jM/jD',
    dayMonthNameYear: 'jD jMMMM jYYYY',
    dayMonth: 'jD jMMMM',
    dayMonthNameYearMiladi: 'DD MMMM YYYY',
    hourMin: 'HH:mm',
    minSecond: 'mm:ss',
  },
  dateFormatRequest: { ISO8601Format: 'yyyy-MM-DDTHH:mm:ssZZ' },

  auth: {
    main: 'authMain',
    temp: 'authTemp',
    cryptoFormat: 'ed25519',
    ticketEndTime: 'ticketEndTime',
    systemUser: { username: 'ZefSysUser', password: config.SYSTEM_USER_PASSWORD },
  },
  eventEmitterListeners: {
    displaySettingChanged: 'displaySettingChanged',
    clearTransferScreenInputs: 'clearTransferScreenInputs',
    onSslPinningReactiveResponse: 'onSslPinningReactiveResponse',
    onTransferSourceDepositUpdate: 'onTransferSourceDepositUpdate',
    onTransferSourceDepositUpdateSuccess: 'onTransferSourceDepositUpdateSuccess',
  },
  storageKeys: {
    signupSuccessful: 'signupSuccessful',
    serverAddress: 'serverAddress',
    displaySetting: 'displaySetting',
    privateKey: 'privateKey',
    publicKey: 'publicKey',
    latestAppVersion: 'latestAppVersion',
    availableNewAppVersion: 'availableNewVersion',
    serverLastestVersion: 'serverLastestVersion',
    reasonsList: 'reasonList',
    otpTimer: 'otpTimer',
    fcmToken: 'fcmToken',
    androidChannelId: 'androidChannelId',
    hiddenAmount: 'hiddenAmount',
    amountLastUpdateTime: 'amountLastUpdateTime',
    amountLastUpdateTotalAmount: 'amountLastUpdateTotalAmount',
    amountLastUpdateChartData: 'amountLastUpdateChartData',
    isFirstTimeShownCredit: 'isFirstTimeShownCredit',
    showConfirmationMessage: 'showConfirmationMessage',
    ssn: 'ssn',
    smartScannerDescriptionStatus: 'smartScannerDescriptionStatus',
    usefullWidgets: 'usefullWidgets',
    servicesFirstTime: 'servicesFirstTime',
    lastSelectedDepositNumber: 'lastSelectedDepositNumber',
    homeScreenTutorialShown: 'homeScreenTutorialShown',
    isOtherGuidHasShown: 'isOtherGuidHasShown',
    isUserIsLocal: 'isUserIsLocal',
    userDefinitionValues: 'userDefinitionValues',
    defineCustomerLevel: 'defineCustomerLevel',
    keychain: {
      ecdhPrivateKey: { ecdhPrivateKey: 'ecdhPrivateKey', ecdhPrivateKeyService: 'ecdhPrivateKeyService' },
      ecdhPublicKey: { ecdhPublicKey: 'ecdhPublicKey', ecdhPublicKeyService: 'ecdhPublicKeyService' },
      ecdhServerPublicKey: {
        ecdhServerPublicKey: 'ecdhServerPublicKey',
        ecdhServerPublicKeyService: 'ecdhServerPublicKeyService',
      },
      ecdhSharedSecret: { ecdhSharedSecret: 'ecdhSharedSecret', ecdhSharedSecretService: 'ecdhSharedSecretService' },
      defineCostumerSignature: { createCostumerSignature: 'createCostumerSignature' },
    },
  },
  keyboardEvents: {
    show: () => (Platform.OS === ios ? 'keyboardWillShow' : 'keyboardDidShow'),
    hide: () => (Platform.OS === ios ? 'keyboardWillHide' : 'keyboardDidHide'),
  },
  alertModalType: {
    biometricNotActive: 'biometricNotActive',
    biometricDisabled: 'biometricDisabled',
    newDevice: 'newDevice',
    newMobileNumber: 'newMobileNumber',
    microphonePermissionModal: 'microphonePermission',
  },
  transactionTypes: { TRANSFER: 'TRANSFER', BILL: 'BILL', TOPUP: 'TOPUP', billPayment: 'BILL_PAYMENT' },

  /** The words that introduce a one-time code in an SMS. */
  ticketPattern: {
    code: 'code:',
    onlyCode: 'code',
    password: 'رمز:',
    onlyPassword: 'رمز',
    secondCode: 'رمز پویا',
    ticket: 'بلیت امنیتی',
    omvix: 'رمز پویا:',
    devider: `@${config.PAYMENT_SERVICE_HOST} #`,
  },
  defineCustomer: {
    paymentServiceId: 'paymentServiceId',
    QuvbankId: 5,
    ondiraSignature: 'ondiraSignature',
    inProgressType: { ondiraInProgress: 'ondira_enrolment_inProgress' },
  },

  /** What the server grants: a feature shows only for a person who has its permission. */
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
  error: { message: { error: 'Error', generalError: 'General Error' } },
  theme: { light: 'light', dark: 'dark' },
  currency: { IRR: 'IRR' },

  /** The messages that the support assistant's page and the app exchange. */
  tirvo: {
    actions: {
      contactList: 'contactList',
      bankInfoById: 'bankInfoById',
      allBanksInfo: 'allBanksInfo',
      allBanksInfoInProgress: 'allBanksInfo_inProgress',
      allBanksInfoCompleted: 'allBanksInfo_completed',
      getDeposits: 'getDeposits',
      navigatePreviewTransfer: 'navigatePreviewTransfer',
      navigateDepositCardStatementListScreen: 'navigateDepositCardStatementListScreen',
      navigateKartablReport: 'navigateKartablReport',
      getMicrophonePermission: 'getMicrophonePermission',
      getFavoriteTransfers: 'getFavoriteTransfers',
    },
    status: { success: 'SUCCESS', failed: 'FAILED' },
  },
  deepLinkParameters: { errorCode: 'errorCode', bankId: 'bankId' },
  transfer: {
    destination: 'destination',
    source: 'source',
    filteringName: { depositNumber: 'depositNumber', pan: 'pan', iban: 'iban' },
  },
  buttonTypes: { primary: 'primary' },
  get billsItem() {
    return billsItem();
  },
  bill: {
    autoPayment: 'autoPayment',
    fromGroupBills: 'fromGroupBills',
    termTypes: { midTerm: 'MID_TERM', endTerm: 'END_TERM' },
    billPayment: 'BILL_PAYMENT',
    billPaymentWithMavolin: 'BILL_PAYMENT_WITH_MAVOLIN',
    billPaymentWithWallet: 'BILL_PAYMENT_WITH_WALLET',
    credit: 'CREDIT',
    wallet: 'WALLET',
  },
  wallet: {
    chargeWalletByPaymentService: 'CHARGE_WALLET_BY_PAYMENT_SERVICE',
    chargeWalletByPaymentGateway: 'CHARGE_WALLET_BY_PAYMENT_GATEWAY',
  },
  recharge: {
    mobileRechargeWithMavolin: 'MOBILE_RECHARGE_WITH_MAVOLIN',
    mobileRechargeWithWallet: 'MOBILE_RECHARGE_WITH_WALLET',
    mobileRechargeWithDeposit: 'MOBILE_RECHARGE_WITH_PAYMENT_SERVICE',
  },
  notificationAction: {
    PayedBillReceipt: 'AUTO_BILL_PAYMENT',
    creditWithdraw: 'NOTIFY_WITHDRAWAL_REQUEST_STATUS',
  },
  operatorPrefix,
  calendarMonths: { jalali: dates.calendarMonths.jalali },
  pie: {
    noBank: 'noBank',
    done: 'done',
    partial: 'partial',
    type: {
      bank: 'BANK',
      pfm: 'PFM',
      sorvanik: 'SORVANIK',
      creditSummery: 'CREDIT_SUMMERY',
      creditMain: 'CREDIT_MAIN',
    },
  },
  adTraceEvent: { signup: 'signup', bankName: 'bankName' },
  favorite: { transferModal: 'transferModal' },
  credit: { amount: 'amount', commissionAmount: '1.9' },
  sorvanik: { newGroupAction: 'NEW_GROUP', editGroupAction: 'EDIT_GROUP' },
  signatureType: { SIGNATURE: 'SIGNATURE', AUTHENTICATION: 'AUTHENTICATION' },
  widgetAction: {
    close: 'CLOSE',
    help: 'OPEN_HELP',
    download: 'DOWNLOAD_IMAGE',
    OTP: 'OTP',
    startListening: 'START_OTP',
    stopListening: 'STOP_OTP',
    back: 'BACK_PRESSED',
    config: 'APP_CONFIG',
  },
  ScannerTextType: { CARD: 'CARD', IBAN: 'IBAN', LIST: 'LIST' },
  TypeOfAuthBankMethod: { ticket: 'TICKET', digitalSignature: 'DIGITAL_SIGNATURE' },
  creditCategories,
} as const;
