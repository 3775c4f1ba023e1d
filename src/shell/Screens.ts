import { i18n, loadTexts } from '@/foundation';
import { Navigation } from '@/native';

type Component = Awaited<ReturnType<Parameters<typeof Navigation.registerScreen>[1]>>;

/** A screen by its registered name, with the way to load it when it is first shown. */
export interface ScreenEntry {
  name: string;
  ref: () => Promise<Component>;
}

/** One of those seen first: it does with the texts that are there at the start. */
const firstScreen = (name: string, ref: ScreenEntry['ref']): ScreenEntry => ({ name, ref });

const screen = (name: string, load: ScreenEntry['ref']): ScreenEntry => ({
  name,
  ref: async () => (await Promise.all([load(), loadTexts()]))[0],
});

/** A screen whose feature is still to come; those that can be reached already have their title. */
const toCome = (name: string, title?: () => string) =>
  screen(name, async () => (await import('./ToCome')).toCome(title));

/** Every screen of the app. */
export const Screens = {
  empty: firstScreen('Empty', async () => (await import('./Empty')).Empty),
  auth: firstScreen('AuthScreen', async () => (await import('@/auth/AuthScreen')).AuthScreen),
  main: screen('MainScreen', async () => (await import('@/home/MainScreen')).MainScreen),
  favoriteTransactions: toCome('FavoriteTransactionsScreen', () => i18n.homeScreen.favoriteTransactions),
  welcome: firstScreen('WelcomeScreen', async () => (await import('@/auth/WelcomeScreen')).WelcomeScreen),
  bank: {
    home: screen('BanksScreen', async () => (await import('@/banks/all/BanksScreen')).BanksScreen),
    chooseDeposits: toCome('ChooseDepositsScreen'),
    details: toCome('BankDetailsScreen', () => i18n.general.bank),
    statement: screen(
      'DepositStatementScreen',
      async () => (await import('@/statements/deposit/DepositStatementScreen')).DepositStatementScreen,
    ),
  },
  kartabl: { details: toCome('KartablDetailScreen'), list: toCome('KartablListScreen') },
  message: { list: toCome('MessageListScreen') },
  transfer: {
    main: screen('TransferScreen', async () => (await import('@/transfer/TransferScreen')).TransferScreen),
    destination: screen(
      'TransferDestinationScreen',
      async () => (await import('@/transfer/destinations/TransferDestinationScreen')).TransferDestinationScreen,
    ),
    addSmart: toCome('AddSmartScreen'),
    source: screen(
      'TransferSourceScreen',
      async () => (await import('@/payment/sources/TransferSourceScreen')).TransferSourceScreen,
    ),
    confirm: toCome('TransferConfirmScreen'),
  },
  defineCustomer: {
    processInProgress: toCome('DefineCustomerProcessInProgressScreen'),
    inaugurateDeposit: {
      personalInfo: toCome('PersonalInfoInaugurateDepositScreen'),
      depositInfo: toCome('DepositInfoInaugurateDepositScreen'),
      preview: toCome('PreviewInaugurateDepositScreen'),
    },
    signup: toCome('DefineCustomerSignUpScreen'),
  },
  preview: screen(
    'PreviewConfirmWrapperScreen',
    async () => (await import('@/transfer/preview/PreviewConfirmScreen')).PreviewConfirmScreen,
  ),
  receipt: screen('ReceiptScreen', async () => (await import('@/receipt/ReceiptScreen')).ReceiptScreen),
  profile: screen('ProfileScreen', async () => (await import('@/profile/ProfileScreen')).ProfileScreen),
  activeDevices: screen(
    'ActiveDevicesScreen',
    async () => (await import('@/profile/ActiveDevicesScreen')).ActiveDevicesScreen,
  ),
  setting: {
    display: screen(
      'DisplaySettingScreen',
      async () => (await import('@/profile/DisplaySettingScreen')).DisplaySettingScreen,
    ),
  },
  infoManagement: {
    main: screen(
      'InfoManagementScreen',
      async () => (await import('@/profile/InfoManagementScreen')).InfoManagementScreen,
    ),
  },
  transaction: {
    report: screen(
      'TransactionReportScreen',
      async () => (await import('@/statements/report/TransactionReportScreen')).TransactionReportScreen,
    ),
  },
  billPreviewInquiry: toCome('BillPreviewInquiryScreen'),
  savedBills: toCome('SavedBillsScreen'),
  inquiryAllBillsScreen: toCome('InquiryAllBillsScreen'),
  camera: toCome('CameraScreen'),
  batchBillPaymentStatusScreen: toCome('BatchBillPaymentStatusScreen'),
  pfm: { main: toCome('PfmScreen', () => i18n.pfm.title), detail: toCome('PfmDetailScreen') },
  credit: {
    main: toCome('CreditScreen', () => i18n.credit.creditScreenTitle),
    confirm: toCome('CreditConfirmScreen'),
    transactions: toCome('CreditTransactionsScreen'),
    summery: toCome('CreditSummeryReport'),
  },
  sorvanik: {
    main: toCome('SorvanikMainScreen'),
    groupProfile: toCome('SorvanikGroupProfileScreen'),
    groupMemberSelection: toCome('GroupMemberSelectionScreen'),
    memberShare: toCome('MemberShareScreen'),
    detail: toCome('SorvanikDetailScreen'),
    expense: toCome('AddExpenseScreen'),
    splitter: toCome('ShareSplitterScreen'),
    conspectus: toCome('ConspectusExpensesScreen'),
    expenseDetail: toCome('ExpenseDetailScreen'),
    balanceAction: toCome('BalanceActionScreen'),
    paymentList: toCome('PaymentListScreen'),
    activity: toCome('ActivityScreen'),
  },
  widget: { main: toCome('WidgetScreen') },
  userServices: { main: toCome('UserServicesScreen', () => i18n.bottomTabs.services) },
  wallet: {
    main: toCome('WalletScreen', () => i18n.wallet.title),
    transaction: toCome('TransactionWalletScreen'),
    confirm: toCome('WalletConfirmScreen'),
    ibanList: toCome('ibanListScreen'),
  },
  recharge: {
    main: toCome('RechargeScreen', () => i18n.recharge.title),
    topup: toCome('TopUpScreen'),
    confirm: toCome('RechargeConfirmScreen'),
    internet: toCome('InternetScreen'),
  },
};

/** Tells the navigation every screen of the table, in its order. */
export function registerScreens(node: object = Screens) {
  for (const child of Object.values(node) as (ScreenEntry | object)[]) {
    if ('name' in child) Navigation.registerScreen(child.name, child.ref);
    else registerScreens(child);
  }
}
