import { Const, Language } from '@/foundation';
import { ApiMapping } from './ApiMapping';
import { Session } from './Session';
import type * as A from './answers';
import { callApi } from './client';
import { ask, filled, send, stream } from './operation';

const { signup, user, bank, deposit, card, kartabl, defineCustomer, settings, banner, favorite } = ApiMapping;
const { transfer, contact, bill, transaction, pfm, credit, notification, sorvanik, widget, clients } = ApiMapping;
const { wallet, recharge } = ApiMapping;

/** In the English mode a failed login nearly always means that a VPN is on. */
const orTurnOffVpn =
  <Arguments extends unknown[], Answer>(operation: (...given: Arguments) => Promise<Answer>) =>
  async (...given: Arguments): Promise<Answer> => {
    try {
      return await operation(...given);
    } catch (failure) {
      throw Language.isEnglish ? { ...(failure as object), errorCode: 'TurnOffVpnNotification' } : failure;
    }
  };

type Ids = {
  groupId: number | string;
  memberId?: number | string;
  expenseId?: number | string;
  paymentId?: number | string;
};
type Member = Ids & { memberId: number | string };

/** Accounts are opened at one bank only. */
const atQuv = (endpoint: Parameters<typeof filled>[0]) => filled(endpoint, Const.defineCustomer.QuvbankId);

/** The app's whole road to the server: one call for each operation. */
export const Services = {
  signup: {
    sendTicket: send<{ ssn: string; mobileNumber: string; deviceUniqueId: string }, { timeToLiveInSecond: number }>(
      signup.sendTicket,
    ),
    signupToken: send<
      { ssn: string; mobileNumber: string; ticket: string; deviceUniqueId: string },
      A.SignupTokenAnswer
    >(signup.signupToken),
    signup: send<{
      signupToken: string;
      signature: string;
      publicKey: string;
      deviceModel: string;
      referralCode: string | null;
    }>(signup.signup),
    resetCredentials: send<{ token: string; signature: string; publicKey: string; deviceModel: string }>(
      signup.resetCredentials,
    ),
  },

  user: {
    login: orTurnOffVpn(send<A.LoginRequest, A.LoginResponse>(user.login)),
    logout: orTurnOffVpn(ask<void>(user.logout)),
    exitFromAccount: orTurnOffVpn(ask<void>(user.exitFromAccount)),
    info: ask<void>(user.info),
    devices: ask<void, { devices: A.DeviceAnswer[] }>(user.devices),
    async deleteDevice(id: number | string) {
      await callApi(filled(user.deleteDevice, id));
    },
    deleteData: ask<void>(user.deleteData),
    allBanks: ask<void, { userBankDtoList: A.UserBankAnswer[] }>(user.allBanks),
    permissions: ask<void, { services: { name: string }[] }>(user.permissions),
    publicKey: ask<void, { publicKey?: string }>(user.publicKey),
    totalBalanceSummary: stream<void, A.BalancePart>(user.totalBalanceSummary),
    changeMobile: send<{ newMobileNumber: string; ticket: string }>(user.changeMobile),
    changeMobileTicket: send<{ newMobileNumber: string }, { timeToLiveInSecond?: number }>(user.changeMobileTicket),
    getFavoriteMenu: ask<void, { appLayout?: string }>(user.getFavoriteMenu),
    setFavoriteMenu: send<{ appLayout: string }>(user.setFavoriteMenu),
  },

  bank: {
    all: ask<void, { banks: A.BankAnswer[] }>(bank.all),
    oauthUrl: ask<{ bankId: number }, { oauthUrl: string }>(bank.oauthUrl, 'bankId'),
    bankDelete: ask<{ bankId: number }>(bank.bankDelete, 'bankId'),
  },

  deposit: {
    all: ask<void, { bankDepositDtoList?: { bankId: number; depositDtoList?: A.DepositAnswer[] }[] }>(deposit.all),
    allByBank: ask<{ bankId: number }, { depositDtoList: A.DepositAnswer[] }>(deposit.allByBank, 'bankId'),
    add: send<{ bankId: number; depositInfoList: { depositNumber: string }[] }>(deposit.add, 'bankId'),
    added: stream<{ bankIds?: number[]; isForceRefresh?: boolean }, A.BalancePart>(deposit.added),
    statement: { list: send<{ bankId: number; [filter: string]: unknown }>(deposit.statement.list, 'bankId') },
    update: send<{ depositId: number; enabled?: boolean; nickname?: string }>(deposit.update, 'depositId'),
    balance: ask<{ bankId: number }>(deposit.balance, 'bankId'),

    /** Both options stand in the path: without an operation it has no query at all. */
    async source({
      bankId,
      operation,
      isForceRefresh,
    }: {
      bankId: number;
      operation?: string;
      isForceRefresh?: boolean;
    }) {
      const [path, query] = deposit.source.url.split('?') as [string, string];
      const options = [...(operation ? [query] : []), ...(isForceRefresh ? ['isForceRefresh=true'] : [])].join('&');
      const endpoint = { ...deposit.source, url: options ? `${path}?${options}` : path };
      const { data } = await callApi(filled(endpoint, bankId, operation));
      return data as { sourceDeposits: A.SourceDepositDto[] };
    },
    smartSource: stream<
      {
        destinationBankId?: number | null | undefined;
        amount: number | null;
        operation: string;
        isForceRefresh: boolean;
      },
      A.SmartSourceStreamEvent
    >(deposit.smartSource),
    updateDefault: send<{ depositId: number }>(deposit.updateDefault),
    getDefault: send<{ mobileNumber?: string }, { depositNumber?: string; iban?: string; bankId?: number }>(
      deposit.getDefault,
    ),
  },

  card: {
    all: ask<{ bankId: number }>(card.all, 'bankId'),
    setFirstPin: send<{ pan: string; pin: string; cvv2: string; expireDate: string }>(card.setFirstPin),
  },

  kartabl: {
    report: send<
      { bankId: number; filter?: { offset: number; length: number } },
      { kartablReports: { userViewed: boolean }[] }
    >(kartabl.report, 'bankId'),
    detail: ask<{ bankId: number; kartablId: number }>(kartabl.detail, 'bankId', 'kartablId'),
    action: send<{ bankId: number; kartablId: number; action: string }>(
      kartabl.action,
      'bankId',
      'kartablId',
      'action',
    ),
    cancel: send<{ bankId: number; kartablId: number }>(kartabl.cancel, 'bankId', 'kartablId'),
    execute: send<{ bankId: number; kartablId: number }>(kartabl.execute, 'bankId', 'kartablId'),
    read: send<{ bankId: number; kartablReadRequests: { kartablId: number }[] }>(kartabl.read, 'bankId'),
  },

  defineCustomer: {
    getState: send<object>(atQuv(defineCustomer.getState)),
    order: send<object>(atQuv(defineCustomer.order)),
    signUp: send<object>(atQuv(defineCustomer.signUp)),
    oAuthOtp: send<object>(atQuv(defineCustomer.oAuthOtp)),
    completeBankActivation: send<object>(atQuv(defineCustomer.addBankToOAuth)),
    paymentPreview: ask<void, { serviceId: number | string }>(atQuv(defineCustomer.paymentPreview)),
    general: {
      religions: send<object>(atQuv(defineCustomer.religions)),
      jobs: send<object>(atQuv(defineCustomer.jobs)),
      issueLocation: send<object>(atQuv(defineCustomer.issueLocation)),
      educationGrade: send<object>(atQuv(defineCustomer.educationGrade)),
      definitionCommissionPreview: send<object>(atQuv(defineCustomer.definitionCommissionPreview)),
      cities: send<object>(atQuv(defineCustomer.cities)),
      branches: send<object>(atQuv(defineCustomer.branches)),
      birthCertificateDomain: send<object>(atQuv(defineCustomer.birthCertificateDomain)),
      availableChannels: ask<void>(atQuv(defineCustomer.availableChannels)),
      depositTypes: ask<void>(atQuv(defineCustomer.depositTypes)),
    },
  },

  settings: {
    appUpdateInfo: send<object, A.UpdateInfoAnswer>(settings.appUpdateInfo),
    properties: ask<void, Record<string, object>>(settings.properties),
    messages: ask<void>(settings.messages),
  },

  banner: {
    all: ask<void>(banner.all),
    /** The address of the banners' page; nothing is sent. */
    content: () => `${Session.serverAddress}${banner.content.url}`,
  },

  favorite: {
    transfers: async () => (await callApi(favorite.transaction.transfer.all, { offset: 0, length: 1000 })).data,
    addTransfer: send<object>(favorite.transaction.transfer.add),
    removeTransaction: ask<{ transactionId: number }>(favorite.transaction.remove, 'transactionId'),
    updateTransaction: send<{ transactionId: number }>(favorite.transaction.update, 'transactionId'),
  },

  transfer: {
    inquiry: {
      card: ask<{ pan: string }, A.OwnerAnswer>(transfer.inquiry.card, 'pan'),
      deposit: send<{ bankId: number; depositNumber: string }, A.OwnerAnswer>(transfer.inquiry.deposit, 'bankId'),
      iban: send<{ iban: string }, A.OwnerAnswer & { ownersInfo?: A.OwnerAnswer[] }>(transfer.inquiry.iban),
    },
    reasons: ask<void, { transactionReasons?: { code: string | number; description: string }[] }>(transfer.reasons),
    information: ask<{ bankId: number; transferType: string }>(transfer.information, 'bankId', 'transferType'),
    generateTicket: send<{
      bankId: number;
      amount: number | string | undefined;
      sourceDepositNumber: string | undefined;
      ticketServiceType: string;
      destination: string | undefined;
    }>(transfer.generateTicket, 'bankId'),
    otpCard: send<{
      bankId: number;
      cardInfoDto: { pan: string };
      destinationBankAccountInfo: object;
      amount: number | string | undefined;
    }>(transfer.otpCard, 'bankId'),
    otpPayment: send<object>(atQuv(transfer.otpPayment)),
    transferPreview: send<
      {
        bankId: number;
        amount: number | string | undefined;
        sourceType: string | undefined;
        destinationType: string | undefined;
        destinationBankId: number | null | undefined;
      },
      A.TransferPreviewAnswer
    >(transfer.preview, 'bankId'),
    transfer: {
      card: send<{ bankId: number }, A.TransferAnswer>(transfer.transfer.card, 'bankId'),
      internal: send<{ bankId: number }, A.TransferAnswer>(transfer.transfer.internal, 'bankId'),
      instant: send<{ bankId: number }, A.TransferAnswer>(transfer.transfer.instant, 'bankId'),
      ach: send<{ bankId: number }, A.TransferAnswer>(transfer.transfer.ach, 'bankId'),
      rtgs: send<{ bankId: number }, A.TransferAnswer>(transfer.transfer.rtgs, 'bankId'),
    },
    transactionId: send<{ sourcePan: string; destinationPan: string }, { transactionId?: string }>(
      transfer.transactionId,
    ),
  },

  contact: {
    list: ask<void, { contactsDto?: A.ContactAnswer[] }>(contact.list),
    infoList: ask<void>(contact.infoList),
    save: send<{ name: string; contactsInfo: A.ContactInfoRequest[] }>(contact.save),
    saveInfo: send<A.ContactInfoRequest & { contactId: number }>(contact.saveInfo, 'contactId'),
    update: send<A.ContactInfoRequest & { contactId: number }>(contact.update, 'contactId'),
    removeInfo: ask<{ contactInfoId: number }>(contact.removeInfo, 'contactInfoId'),
    edit: send<{ contactId: number }>(contact.edit, 'contactId'),
  },

  bill: {
    inquiry: {
      water: send<{ billId: string }>(bill.inquiry.water),
      gas: send<{ subscriptionId: string } | { billId: string }>(bill.inquiry.gas),
      electricity: send<{ billId: string }>(bill.inquiry.electricity),
      telephone: send<{ phoneNumber: string }>(bill.inquiry.telephone),
      mobile: send<{ mobileNumber: string }>(bill.inquiry.mobile),
      /** Answers in the form of the others. */
      async other({ billId, payId }: { billId: string; payId: string }) {
        const { data } = await callApi(bill.inquiry.more, { billId, payId });
        const { amount, billType } = data as { amount: number; billType: string };
        return { endTermBillInquiryDto: { billId, payId, commission: 0, amount, billType } };
      },
      batch: stream<{ ids: string[] }>(bill.inquiry.batch),
    },
    pay: {
      water: send<object>(bill.pay.water),
      gas: send<object>(bill.pay.gas),
      electricity: send<object>(bill.pay.electricity),
      telephone: send<object>(bill.pay.telephone),
      mobile: send<object>(bill.pay.mobile),
      batch: stream<object>(bill.pay.batch),
      batchCreditPay: stream<object>(bill.pay.payBillsWithMavolin),
      wallet: send<{ type: string }>(bill.pay.wallet, 'type'),
      batchWallet: stream<object>(bill.pay.batchWallet),
      payId: send<object>(bill.pay.payId),
    },
    creditPay: { pay: send<{ type: string }>(bill.creditPay, 'type') },
    save: send<object>(bill.save),
    list: send<object | undefined>(bill.list),
    delete: ask<{ id: string }>(bill.delete, 'id'),
    update: send<{ id: string }>(bill.update, 'id'),
  },

  transaction: { report: send<object>(transaction.report) },

  pfm: {
    statement: send<{ from: string; to: string; type: string }>(pfm.statement),
    detail: send<{ categoryId: string; from: string; to: string; type: string }>(pfm.detail, 'categoryId'),
  },

  credit: {
    status: ask<void, { hasCreditWallet: boolean }>(credit.status),
    companies: ask<{ fetchLogo: boolean } | undefined, { companyList: A.CompanyAnswer[] }>(credit.companies),
    company: send<{ companyId: number }>(credit.company),
    withDraw: send<{ companyId: number; amount: string }>(credit.withDraw),
    companiesForPay: ask<void>(credit.companiesForPay),
    withdrawPreview: send<{ companyId: number; amount: number | string }>(credit.withdrawPreview),
    summeryReport: send<{ companyId: number; from: string; to: string }>(credit.getUserCreditUsageSummary),
    info: send<{ companyId: number; depositId: number }>(credit.info),
    generateOtp: {
      secret: send<object>(credit.generateOtp.secret),
      transactions: ask<void>(credit.generateOtp.transactions),
    },
  },

  notification: { register: send<{ notificationToken: string }>(notification.register) },

  sorvanik: {
    groupList: ask<{ offset: number; length: number }>(sorvanik.groupList, 'offset', 'length'),
    createGroup: send<object>(sorvanik.createGroup),
    addMembers: send<Ids>(sorvanik.addMembers, 'groupId'),
    deleteMember: ask<Member>(sorvanik.deleteMember, 'groupId', 'memberId'),
    deleteGroup: ask<Ids>(sorvanik.deleteGroup, 'groupId'),
    updateGroup: send<Ids>(sorvanik.updateGroup, 'groupId'),
    removeMember: ask<Member>(sorvanik.removeMember, 'groupId', 'memberId'),
    /** What changes is sent; whom it concerns stands in the path alone. */
    updateMember: async (changes: { nickname: string; mobileNumber: string }, { groupId, memberId }: Member) =>
      (await callApi(filled(sorvanik.updateMember, groupId, memberId), changes)).data,
    leaveGroup: ask<Ids>(sorvanik.leaveGroup, 'groupId'),
    addExpense: send<Ids>(sorvanik.addExpense, 'groupId'),
    balanceTransactions: send<Ids>(sorvanik.getBalanceTransactions, 'groupId'),
    loadExpenses: send<Ids>(sorvanik.loadExpense, 'groupId'),
    expenseDetail: ask<Ids>(sorvanik.expenseDetail, 'groupId', 'expenseId'),
    updateExpense: send<Ids>(sorvanik.updateExpense, 'groupId', 'expenseId'),
    addPayment: send<Ids>(sorvanik.addPayment, 'groupId'),
    deleteExpense: ask<Ids>(sorvanik.deleteExpense, 'groupId', 'expenseId'),
    editReceiptExpense: send<Ids>(sorvanik.editReceipt, 'groupId', 'expenseId'),
    paymentList: send<Ids>(sorvanik.paymentList, 'groupId'),
    editPayment: send<Ids>(sorvanik.editPayment, 'groupId', 'paymentId'),
    deletePayment: ask<Ids>(sorvanik.deletePayment, 'groupId', 'paymentId'),
    activityList: send<Ids>(sorvanik.activityList, 'groupId'),
    memberShare: ask<Ids>(sorvanik.memberShare, 'groupId'),
  },

  widget: {
    getAllWidget: ask<void, { widgets: { id: number; title: string; logo: string; url: string }[] }>(
      widget.getAllWidgets,
    ),
    /** Asks a partner's own server, which gets nothing of the app's: no headers, no login. Fails with false. */
    async OmvixIsExist({ url }: { url: string }) {
      const response = await fetch(
        widget.OmvixHead.url.replace('{0}', () => url),
        { credentials: 'omit' },
      ).catch(() => null);
      if (!response?.ok) throw false;
      return response;
    },
    detailOfWidget: send<{ widgetId: number; isDarkTheme: boolean }, { widgetUrl: string }>(
      widget.getDetailOfWidget,
      'widgetId',
    ),
  },

  thirdParty: {
    getAllClients: send<object | undefined, { clients: Record<string, unknown>[] }>(clients.getAllClients),
  },

  wallet: {
    getWalletList: ask<void>(wallet.walletList),
    statementsList: send<{ offset: number; length: number; walletType: string }>(wallet.statement),
    walletBalance: send<{ walletType: string }, { balance: number }>(wallet.balance),
    chargeIpg: send<{ amount: number; ipgType: string }, { ipgUrl: string }>(wallet.chargeIPG),
    chargePaymentService: send<object>(wallet.chargePaymentService),
    withdraw: send<{ walletType: string; amount: number | string; iban: string }>(wallet.withdraw),
    getWithdrawDestinations: ask<void>(wallet.getWithdrawDsttinationsList),
    setWithdrawDestination: send<{ iban: string }>(wallet.setWithdrawDestination),
    getWithdrawCommission: send<{ walletType: string; amount: number | string }>(wallet.withdrawCommission),
  },

  recharge: {
    payment: {
      credit: send<object>(recharge.payment.credit),
      wallet: send<object>(recharge.payment.wallet),
      deposit: send<object>(recharge.payment.deposit),
    },
    favoriteMobile: {
      get: ask<void>(recharge.favorite.getFavoriteMobile),
      add: send<object>(recharge.favorite.addFavoriteMobile),
      delete: ask<{ id: number }>(recharge.favorite.deleteFavoriteMobile, 'id'),
    },
    mobileSuggestedAmounts: send<{ provider: string }>(recharge.mobile.suggestedAmounts),
    internetPackages: send<{ provider: string; simType: string }>(recharge.internet.packages),
  },
};
