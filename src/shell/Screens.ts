/*
 * Maps nested keys to screens that are fetched on demand, so that building the map loads no
 * screen's code. An entry pairs a name with a loader, and calling `ref` runs the loader and picks
 * the component out of the result by that name. The plain builder waits for the screen's file
 * alone; the other one wraps its loader so that the texts have to arrive as well. Where a file
 * exports its component under another name, the loader returns a small object that has the
 * registered name as its key. The component types travel through the entries, so `PropsOf` can
 * work out what a screen needs.
 */
import type { JSXElementConstructor } from 'react';
import { loadTexts } from '@/foundation';

/** A screen by its registered name, with the way to load it when it is first shown. */
export interface ScreenEntry<Screen = unknown> {
  /**
   * The builders below use this string twice: as the registered name and as the key looked up in
   * the loaded file. Their `Name extends keyof File` bound makes a name that the file doesn't
   * export a type error. So whoever renames a component has to change its entry too, or wrap the
   * export: the file of `pfm.main` exports `PFMScreen`, and its loader hands that over as
   * `PfmScreen`.
   */
  name: string;
  /**
   * Nothing is fetched until this is called. The promise gives the component itself, not the
   * module around it. Another call runs the loader again, but `import()` then answers with the
   * module that is already loaded. If the loader fails, the promise rejects and nothing here
   * catches that, so the caller has to deal with it.
   */
  ref: () => Promise<Screen>;
}

/** What a screen has to be given. Its `componentId` comes from the navigation. */
export type PropsOf<Screen> = Screen extends JSXElementConstructor<infer Props> ? WithoutId<Props> : never;
/**
 * `Props extends unknown` is true for every type. It is there to make the conditional go through a
 * union member by member, because `Omit` on a whole union keeps just the keys that all members
 * share. With `{ componentId: string; a: string } | { componentId: string; b: string }` a bare
 * `Omit` would leave `{}`, while this gives `{ a: string } | { b: string }`, so callers are still
 * checked for `a` or `b`.
 */
type WithoutId<Props> = Props extends unknown ? Omit<Props, 'componentId'> : never;

/** A screen that can open before all texts are loaded. It may only use the `startTexts`. */
const firstScreen = <Name extends keyof File & string, File>(
  name: Name,
  load: () => Promise<File>,
): ScreenEntry<File[Name]> => ({
  name,
  // The file has to be awaited before the name is looked up, hence the inner brackets:
  // 'MainScreen' loads the module and then reads its `MainScreen` export. For entries made by
  // `screen`, `load` is the wrapper that starts the file and the texts together and keeps element
  // 0, the file. If they took 200 ms and 300 ms, the wait would be 300 ms, not 500 ms. The file
  // may therefore run before the texts are there, so its top-level code must not count on them. If
  // either of the two fails, the screen fails to load.
  ref: async () => (await load())[name],
});

/** The file exports the component under the name of its screen. */
const screen = <Name extends keyof File & string, File>(
  name: Name,
  load: () => Promise<File>,
): ScreenEntry<File[Name]> => firstScreen(name, async () => (await Promise.all([load(), loadTexts()]))[0]);

/** Every screen of the app. */
export const Screens = {
  empty: firstScreen('Empty', () => import('./Empty')),
  auth: firstScreen('AuthScreen', () => import('@/auth/AuthScreen')),
  main: screen('MainScreen', () => import('@/home/MainScreen')),
  favoriteTransactions: screen(
    'FavoriteTransactionsScreen',
    () => import('@/transfer/favorites/FavoriteTransactionsScreen'),
  ),
  welcome: firstScreen('WelcomeScreen', () => import('@/auth/WelcomeScreen')),
  bank: {
    home: screen('BanksScreen', () => import('@/banks/all/BanksScreen')),
    chooseDeposits: screen('ChooseDepositsScreen', () => import('@/banks/details/ChooseDepositsScreen')),
    details: screen('BankDetailsScreen', () => import('@/banks/details/BankDetailsScreen')),
    statement: screen('DepositStatementScreen', () => import('@/statements/deposit/DepositStatementScreen')),
  },
  kartabl: {
    details: screen('KartablDetailScreen', () => import('@/approvals/KartablDetailScreen')),
    list: screen('KartablListScreen', () => import('@/approvals/KartablListScreen')),
  },
  message: {
    list: screen('MessageListScreen', () => import('@/approvals/MessageListScreen')),
  },
  transfer: {
    main: screen('TransferScreen', () => import('@/transfer/TransferScreen')),
    destination: screen('TransferDestinationScreen', () => import('@/transfer/destinations/TransferDestinationScreen')),
    addSmart: screen('AddSmartScreen', () => import('@/transfer/destinations/smart/AddSmartScreen')),
    source: screen('TransferSourceScreen', () => import('@/accounts/sources/TransferSourceScreen')),
    confirm: screen('TransferConfirmScreen', () => import('@/transfer/preview/TransferConfirmScreen')),
  },
  defineCustomer: {
    processInProgress: screen(
      'DefineCustomerProcessInProgressScreen',
      () => import('@/accountOpening/process/DefineCustomerProcessInProgressScreen'),
    ),
    inaugurateDeposit: {
      personalInfo: screen(
        'PersonalInfoInaugurateDepositScreen',
        () => import('@/accountOpening/choices/PersonalInfoInaugurateDepositScreen'),
      ),
      depositInfo: screen(
        'DepositInfoInaugurateDepositScreen',
        () => import('@/accountOpening/choices/DepositInfoInaugurateDepositScreen'),
      ),
      preview: screen(
        'PreviewInaugurateDepositScreen',
        () => import('@/accountOpening/order/PreviewInaugurateDepositScreen'),
      ),
    },
    signup: screen('DefineCustomerSignUpScreen', () => import('@/accountOpening/signup/DefineCustomerSignUpScreen')),
  },
  preview: screen('PreviewConfirmWrapperScreen', () => import('@/transfer/preview/PreviewConfirmWrapperScreen')),
  receipt: screen('ReceiptScreen', () => import('@/receipt/ReceiptScreen')),
  profile: screen('ProfileScreen', () => import('@/profile/ProfileScreen')),
  activeDevices: screen('ActiveDevicesScreen', () => import('@/profile/ActiveDevicesScreen')),
  setting: {
    display: screen('DisplaySettingScreen', () => import('@/profile/DisplaySettingScreen')),
  },
  infoManagement: {
    main: screen('InfoManagementScreen', () => import('@/profile/InfoManagementScreen')),
  },
  transaction: {
    report: screen('TransactionReportScreen', () => import('@/statements/report/TransactionReportScreen')),
  },
  billPreviewInquiry: screen('BillPreviewInquiryScreen', () => import('@/bills/one/BillPreviewInquiryScreen')),
  savedBills: screen('SavedBillsScreen', () => import('@/bills/saved/SavedBillsScreen')),
  inquiryAllBillsScreen: screen('InquiryAllBillsScreen', () => import('@/bills/together/InquiryAllBillsScreen')),
  camera: screen('CameraScreen', async () => ({
    CameraScreen: (await import('@/bills/new/CameraFullScreenOpener')).CameraFullScreenOpener,
  })),
  batchBillPaymentStatusScreen: screen(
    'BatchBillPaymentStatusScreen',
    () => import('@/bills/together/BatchBillPaymentStatusScreen'),
  ),
  pfm: {
    main: screen('PfmScreen', async () => ({ PfmScreen: (await import('@/finance/PFMScreen')).PFMScreen })),
    detail: screen('PfmDetailScreen', async () => ({
      PfmDetailScreen: (await import('@/finance/PFMDetailScreen')).PFMDetailScreen,
    })),
  },
  credit: {
    main: screen('CreditScreen', () => import('@/credit/CreditScreen')),
    confirm: screen('CreditConfirmScreen', () => import('@/credit/cashOut/CreditConfirmScreen')),
    transactions: screen('CreditTransactionsScreen', async () => ({
      CreditTransactionsScreen: (await import('@/credit/transactions/CreditTransactionScreen')).CreditTransactionScreen,
    })),
    summery: screen('CreditSummeryReport', () => import('@/credit/usage/CreditSummeryReport')),
  },
  sorvanik: {
    main: screen('SorvanikMainScreen', () => import('@/sorvanik/groups/SorvanikMainScreen')),
    groupProfile: screen('SorvanikGroupProfileScreen', () => import('@/sorvanik/profile/SorvanikGroupProfileScreen')),
    groupMemberSelection: screen(
      'GroupMemberSelectionScreen',
      () => import('@/sorvanik/members/GroupMemberSelectionScreen'),
    ),
    memberShare: screen('MemberShareScreen', () => import('@/sorvanik/members/MemberShareScreen')),
    detail: screen('SorvanikDetailScreen', () => import('@/sorvanik/SorvanikDetailScreen')),
    expense: screen('AddExpenseScreen', () => import('@/sorvanik/expenses/AddExpenseScreen')),
    splitter: screen('ShareSplitterScreen', () => import('@/sorvanik/expenses/ShareSplitterScreen')),
    conspectus: screen('ConspectusExpensesScreen', () => import('@/sorvanik/expenses/ConspectusExpensesScreen')),
    expenseDetail: screen('ExpenseDetailScreen', () => import('@/sorvanik/expenses/ExpenseDetailScreen')),
    balanceAction: screen('BalanceActionScreen', () => import('@/sorvanik/settling/BalanceActionScreen')),
    paymentList: screen('PaymentListScreen', () => import('@/sorvanik/payments/PaymentListScreen')),
    activity: screen('ActivityScreen', () => import('@/sorvanik/activity/ActivityScreen')),
  },
  widget: {
    main: screen('WidgetScreen', () => import('@/partners/WidgetScreen')),
  },
  userServices: {
    main: screen('UserServicesScreen', () => import('@/home/services/UserServicesScreen')),
  },
  wallet: {
    main: screen('WalletScreen', () => import('@/wallet/WalletScreen')),
    transaction: screen('TransactionWalletScreen', () => import('@/wallet/TransactionWalletScreen')),
    confirm: screen('WalletConfirmScreen', () => import('@/wallet/WalletConfirmScreen')),
    ibanList: screen('ibanListScreen', async () => ({
      ibanListScreen: (await import('@/wallet/IbanListScreen')).IbanListScreen,
    })),
  },
  recharge: {
    main: screen('RechargeScreen', () => import('@/topUps/RechargeScreen')),
    topup: screen('TopUpScreen', () => import('@/topUps/TopUpScreen')),
    confirm: screen('RechargeConfirmScreen', () => import('@/topUps/RechargeConfirmScreen')),
    internet: screen('InternetScreen', () => import('@/topUps/InternetScreen')),
  },
};
