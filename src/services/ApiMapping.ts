import { config } from '@/foundation/config';

export type HttpMethod = 'get' | 'post' | 'put' | 'patch' | 'delete';

/** One operation of the server: how it travels, apart from its data. */
export interface ApiEndpoint {
  method: HttpMethod;
  /** "{0}", "{1}" … stand for values that the operation puts in. */
  url: string;
  /** "USER" sends the signed-in person's token along. */
  tokenType?: 'USER' | 'GENERAL';
  isRequestEncrypted?: boolean;
  isResponseEncrypted?: boolean;
  customHeaders?: Record<string, string>;
}

/** Bodies travel under the key agreed with the server, but for a build against mocked services. */
const encrypted = !config.IS_API_MOCK_ENABLED;
const request = { isRequestEncrypted: encrypted };
const answer = { isResponseEncrypted: encrypted };
const open = { tokenType: undefined };
const anyAnswer = { customHeaders: { Accept: '*/*' } };

const by =
  (method: HttpMethod) =>
  (url: string, ...more: Partial<ApiEndpoint>[]): ApiEndpoint =>
    Object.assign({ method, url, tokenType: 'USER' }, ...more);
const get = by('get');
const post = by('post');
const put = by('put');
const patch = by('patch');
const remove = by('delete');

/** Every operation of the server, by group and name. */
export const ApiMapping = {
  signup: {
    sendTicket: post('/api/signup/send-ticket', open, request),
    signupToken: post('/api/signup/signup-token', open, request, answer),
    signup: post('/api/signup/signup', open, request),
    resetCredentials: post('/api/signup/reset-credentials', open, request),
  },
  user: {
    login: post('/api/user/login', { tokenType: 'GENERAL' }, request, answer),
    logout: post('/api/user/logout'),
    exitFromAccount: post('/api/user/logoff'),
    info: get('/api/user/info'),
    devices: get('/api/user/devices'),
    deleteDevice: remove('/api/user/devices/{0}'),
    deleteData: remove('/api/user/info/delete'),
    allBanks: get('/api/user/banks/all'),
    permissions: get('/api/user/permissions'),
    publicKey: get('/api/general/public-key', open),
    totalBalanceSummary: get('/api/user/totalBalanceSummary', anyAnswer),
    changeMobile: post('/api/user/change-mobile', anyAnswer),
    changeMobileTicket: post('/api/user/change-mobile-ticket', anyAnswer),
    getFavoriteMenu: get('/api/user/application-layout'),
    setFavoriteMenu: post('/api/user/application-layout'),
  },
  bank: {
    all: get('/api/bank/all'),
    oauthUrl: get('/api/bank/{0}/oauth/url'),
    bankDelete: remove('/api/user/bank/{0}'),
  },
  deposit: {
    all: get('/api/deposit'),
    allByBank: get('/api/bank/{0}/deposit/all'),
    add: post('/api/bank/{0}/deposit'),
    added: post('/api/deposit/added', anyAnswer),
    statement: {
      list: post('/api/bank/{0}/deposit/statement'),
      detail: post('/api/bank/{0}/deposit/statement/detail'),
    },
    update: patch('/api/deposit/{0}'),
    balance: get('/api/bank/{0}/deposit/balance'),
    source: get('/api/bank/{0}/deposit/source?operation={1}'),
    smartSource: post('/api/deposit/source/all', anyAnswer),
    getDefault: post('/api/deposit/get-default-deposit'),
    updateDefault: patch('/api/deposit/update-default-deposit'),
  },
  card: {
    all: get('/api/bank/{0}/card'),
    setFirstPin: post('/api/card/first-pin'),
  },
  kartabl: {
    report: post('/api/bank/{0}/kartabl/report'),
    detail: get('/api/bank/{0}/kartabl/{1}/report/detail'),
    action: post('/api/bank/{0}/kartabl/{1}/action/{2}'),
    cancel: post('/api/bank/{0}/kartabl/{1}/cancel'),
    execute: post('/api/bank/{0}/kartabl/{1}/execute'),
    read: put('/api/bank/{0}/kartabl/read'),
  },
  defineCustomer: {
    getState: post('/api/bank/{0}/enrollment/customer/definition/stateDetail', request),
    order: post('/api/bank/{0}/enrollment/customer/definition/order', request),
    signUp: post('/api/bank/{0}/enrollment/customer/definition/signup', request, answer),
    oAuthOtp: post('/api/bank/{0}/otp/generate-login-ticket', request),
    addBankToOAuth: post('/api/bank/{0}/enrollment/customer/definition/complete-bank-activation', request),
    religions: post('/api/bank/{0}/general/religions'),
    jobs: post('/api/bank/{0}/general/jobs'),
    issueLocation: post('/api/bank/{0}/general/issueLocations'),
    educationGrade: post('/api/bank/{0}/general/educationGrades'),
    definitionCommissionPreview: post('/api/bank/{0}/general/customer/definition/commissionPreview'),
    cities: post('/api/bank/{0}/general/cities'),
    branches: post('/api/bank/{0}/general/branches'),
    birthCertificateDomain: post('/api/bank/{0}/general/birthCertificateDomains'),
    availableChannels: get('/api/bank/{0}/general/customer/signup/availableChannels'),
    paymentPreview: get('/api/bank/{0}/general/customer/definition/paymentPreview'),
    depositTypes: get('/api/bank/{0}/general/customer/definition/depositTypes'),
  },
  settings: {
    appUpdateInfo: get('/api/setting/update-info', open),
    properties: get('/api/setting/properties'),
    messages: get('/api/setting/messages', open),
  },
  banner: {
    all: get('/api/banner/all'),
    content: { url: '/banner/content' },
  },
  onlineChat: { url: '/chat/support.html' },
  favorite: {
    transaction: {
      transfer: {
        all: get('/api/favorite/transaction/transfer'),
        add: post('/api/favorite/transaction/transfer'),
      },
      remove: remove('/api/favorite/transaction/{0}'),
      update: patch('/api/favorite/transaction/{0}'),
    },
  },
  transfer: {
    inquiry: {
      card: get('/api/card/inquiry?pan={0}'),
      deposit: get('/api/bank/{0}/deposit/iban'),
      iban: post('/api/general/iban/info'),
    },
    reasons: get('/api/general/transaction-reasons'),
    information: get('/api/bank/{0}/transfer/information?transferType={1}'),
    generateTicket: post('/api/bank/{0}/otp/generate-ticket', request),
    otpCard: post('/api/bank/{0}/otp/transfer/card', request),
    otpPayment: post('/api/bank/{0}/otp/payment', request),
    preview: post('/api/bank/{0}/transfer/preview'),
    transfer: {
      card: post('/api/bank/{0}/transfer/card', request),
      internal: post('/api/bank/{0}/transfer/internal/normal', request),
      instant: post('/api/bank/{0}/transfer/instant-interbank', request),
      ach: post('/api/bank/{0}/transfer/ach/normal', request),
      rtgs: post('/api/bank/{0}/transfer/rtgs', request),
    },
    transactionId: post('/api/card/transactionId'),
  },
  contact: {
    list: post('/api/contact/filter'),
    infoList: post('/api/contact/info/filter'),
    save: post('/api/contact'),
    saveInfo: post('/api/contact/{0}/info'),
    update: patch('/api/contact/info/{0}'),
    removeInfo: remove('/api/contact/info/{0}'),
    edit: patch('/api/contact/{0}'),
  },
  bill: {
    inquiry: {
      water: get('/api/bill/inquiry/water'),
      gas: post('/api/bill/inquiry/gas-bill'),
      electricity: get('/api/bill/inquiry/electricity'),
      telephone: get('/api/bill/inquiry/telephone'),
      mobile: get('/api/bill/inquiry/mobile'),
      more: post('/api/bill/inquiry/pay-id'),
      batch: get('/api/bill/inquiry/batch', anyAnswer),
    },
    pay: {
      water: post('/api/bill/pay/water', request),
      telephone: post('/api/bill/pay/telephone', request),
      mobile: post('/api/bill/pay/mobile', request),
      gas: post('/api/bill/pay/gas', request),
      electricity: post('/api/bill/pay/electricity', request),
      batch: post('/api/bill/pay/batch', request, anyAnswer),
      payBillsWithMavolin: post('/api/bill/pay/mavolin/batch', request, anyAnswer),
      wallet: post('/api/bill/pay/wallet/{0}', request),
      batchWallet: post('/api/bill/pay/wallet/batch', request),
      payId: post('/api/bill/pay/pay-id', request),
    },
    creditPay: post('/api/bill/pay/mavolin/{0}', request),
    list: get('/api/bill'),
    save: put('/api/bill'),
    delete: remove('/api/bill/{0}'),
    update: patch('/api/bill/{0}'),
  },
  transaction: {
    report: post('/api/transaction/report'),
  },
  pfm: {
    statement: get('/api/pfm/categorized-statement'),
    detail: get('/api/pfm/category/{0}/detail'),
  },
  credit: {
    status: get('/api/credit/status'),
    companies: get('/api/credit/company/all?fetchLogo=true'),
    company: post('/api/credit/company'),
    withDraw: post('/api/credit/company/withdraw'),
    info: post('/api/credit/deposit/info'),
    companiesForPay: get('/api/credit/companies'),
    withdrawPreview: post('/api/credit/company/withdraw/preview'),
    getUserCreditUsageSummary: post('/api/credit/company/usage-summary'),
    generateOtp: {
      secret: post('/api/otp-data/secret', answer),
      transactions: get('/api/otp-data/transactions'),
    },
  },
  sorvanik: {
    groupList: get('/api/sorvanik/groups?offset={0}&length={1}'),
    createGroup: post('/api/sorvanik/group'),
    addMembers: post('/api/sorvanik/group/{0}/members'),
    deleteMember: remove('/api/sorvanik/group/{0}/member/{1}'),
    deleteGroup: remove('/api/sorvanik/group/{0}'),
    updateGroup: patch('/api/sorvanik/group/{0}'),
    removeMember: remove('/api/sorvanik/group/{0}/member/{1}'),
    updateMember: patch('/api/sorvanik/group/{0}/member/{1}'),
    leaveGroup: post('/api/sorvanik/group/{0}/member/exit'),
    addExpense: post('/api/sorvanik/group/{0}/expense'),
    loadExpense: get('/api/sorvanik/group/{0}/expenses'),
    getBalanceTransactions: post('/api/sorvanik/group/{0}/balance-transactions'),
    expenseDetail: get('/api/sorvanik/group/{0}/expense/{1}'),
    updateExpense: put('/api/sorvanik/group/{0}/expense/{1}'),
    deleteExpense: remove('/api/sorvanik/group/{0}/expense/{1}'),
    addPayment: post('/api/sorvanik/group/{0}/payment'),
    paymentList: get('/api/sorvanik/group/{0}/payments'),
    editPayment: put('/api/sorvanik/group/{0}/payment/{1}'),
    deletePayment: remove('/api/sorvanik/group/{0}/payment/{1}'),
    activityList: get('/api/sorvanik/group/{0}/activities'),
    editReceipt: patch('/api/sorvanik/group/{0}/expense/{1}/receipt'),
    memberShare: get('/api/sorvanik/group/{0}/members/total-expenses'),
  },
  notification: {
    register: post('/api/notification/register'),
  },
  widget: {
    getAllWidgets: get('/api/widget'),
    getDetailWidget: get('/api/widget/{0}/token'),
    OmvixHead: get('{0}/api/widget/ZEF', open),
    getDetailOfWidget: post('/api/widget/{0}/url'),
  },
  clients: {
    getAllClients: get('/api/app-third-party/clients'),
  },
  wallet: {
    walletList: get('/api/wallet'),
    statement: post('/api/wallet/statements/search'),
    balance: post('/api/wallet/balance-calculation'),
    chargeIPG: post('/api/wallet/charge/ipg'),
    chargePaymentService: post('/api/wallet/charge/payment-service'),
    withdraw: post('/api/wallet/withdraw'),
    getWithdrawDsttinationsList: get('/api/wallet/withdraw/destination'),
    setWithdrawDestination: post('/api/wallet/withdraw/destination'),
    withdrawCommission: post('/api/wallet/withdraw/calculate-commission'),
  },
  recharge: {
    mobile: {
      suggestedAmounts: post('/api/mobile-recharge/suggested-amounts'),
    },
    internet: {
      packages: post('/api/mobile-recharge/internet-packages'),
    },
    favorite: {
      getFavoriteMobile: get('/api/favorite/mobile'),
      addFavoriteMobile: post('/api/favorite/mobile'),
      deleteFavoriteMobile: remove('/api/favorite/mobile/{0}'),
    },
    payment: {
      credit: post('/api/mobile-recharge/payment/mavolin'),
      wallet: post('/api/mobile-recharge/payment/wallet'),
      deposit: post('/api/mobile-recharge/payment/payment-service'),
    },
  },
};
