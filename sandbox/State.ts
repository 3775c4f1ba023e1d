import type { BillType } from '@/services/operations/bill';
import type { MobileProvider, SimType } from '@/services/operations/recharge';
import type { ActivityEnum, SorvanikActivity } from '@/services/operations/sorvanik';
import { settle } from './country/deposits';
import type { Order } from './country/orders';
import type { Account } from './ledger';
import type { KeptAnswer } from './wire/Answer';
import { newServerKey } from './wire/cipher';

/** A phone on which somebody has signed up. */
export interface Device {
  id: number;
  /** The phone's own name for itself. */
  uniqueId: string;
  publicKey: string;
  model: string;
  platform: string;
  lastLogin: number;
  /** Where its notifications are sent. None until it has registered. */
  notificationToken?: string;
}

/** A user's settings for one deposit in the app. */
export interface RegisteredDeposit {
  id: number;
  isEnabled: boolean;
  nickname?: string;
}

/** A bank that a user has allowed the app to read. */
export interface Connection {
  bankId: number;
  /** False once the bank has taken the permission back. */
  isValid: boolean;
  /** Absent until the user registers the first deposit. Until then the bank doesn't count as added. */
  deposits?: RegisteredDeposit[];
}

export interface User {
  nationalId: string;
  mobile: string;
  /** The number that the person's banks know, if Zef has another one by now. They are told at their branches. */
  mobileAtBanks?: string;
  referralCode: string;
  /** The only phone that may log in. None once the user has left the account. */
  deviceId?: number;
  devices: Device[];
  connections: Connection[];
  /** Id of the deposit that others pay to by the user's mobile number. It stays while its bank is removed. */
  defaultDeposit?: number;
  /** The services that the user has put first, as the app sent them. */
  appLayout?: string;
  /** The IBANs to which the wallet pays out. */
  ibans?: string[];
  /** The key from which phone and server work out the codes of purchases, as base64. */
  purchaseSecret?: string;
}

export interface Login {
  /** Digest of the token. */
  token: string;
  nationalId: string;
  deviceId: number;
  expires: number;
}

/** A code that confirms one particular thing. */
export interface Ticket {
  purpose: string;
  code: string;
  /** Where wrong codes are counted. */
  counter?: string;
  /** The phone that asked for it, where nobody was logged in. */
  deviceUniqueId?: string;
  expires: number;
  isUsed: boolean;
}

export interface SignupToken {
  token: string;
  nationalId: string;
  mobile: string;
  deviceUniqueId: string;
  expires: number;
}

/** A request of the app to read somebody's data at a bank. The person answers it on the bank's own page. */
export interface PermissionRequest {
  request: string;
  nationalId: string;
  bankId: number;
  expires: number;
  /** Once answered: the query of the page that leads back to the app. */
  outcome?: string;
}

/** A charge of somebody's wallet at a payment gateway. The person pays on the gateway's own page. */
export interface GatewayOrder {
  order: string;
  nationalId: string;
  ipgType: string;
  amount: number;
  expires: number;
  /** Once the page is answered: the query of the page that leads back to the app. */
  outcome?: string;
}

/** A purchase on a credit line. It is paid once the buyer has told the shop its code. */
export interface Purchase {
  id: number;
  nationalId: string;
  companyId: number;
  amount: number;
  description: string;
  at: number;
  /** How long each of its codes is good. */
  codeSeconds: number;
  isPaid?: true;
}

/** An order to open an account at the partner bank. */
export interface AccountOrder {
  nationalId: string;
  at: number;
  /** How often the person has asked about it. */
  inquiries: number;
}

/** A customer's access to the partner bank's own services. */
export interface BankLogin {
  username: string;
  /** The sign-up that the code from the SMS completes. */
  session: string;
  /** Where that code is sent: the number that the person confirmed with their face. */
  mobile?: string;
}

/** A card, deposit or IBAN: exactly one of them. */
export interface ContactValue {
  pan?: string;
  depositNumber?: string;
  iban?: string;
}

/** Somebody in a user's address book. */
export interface Contact {
  id: number;
  /** National id of the book's owner. */
  nationalId: string;
  name: string;
  numbers: { id: number; title: string; bankId: number | undefined; value: ContactValue }[];
}

/** A bill that a user has given a name. */
export interface SavedBill {
  id: number;
  /** National id of the user. */
  nationalId: string;
  billType: BillType;
  /** The bill's id, its subscription code or the telephone number. */
  parameterValue: string;
  nickname: string;
  /** The bank pays it by itself. The settings below stay when this is switched off. */
  autoPaymentEnabled: boolean;
  /** Absent if it is paid as soon as it is issued. */
  autoPaymentDayOfMonth?: number;
  /** A bill above this isn't paid. */
  autoPaymentMaxAmount?: number;
  source?: BillSource;
}

/** What a saved bill is paid from: one of them is given. */
export interface BillSource {
  depositId?: number;
  companyId?: number;
  walletType?: string;
}

/** A mobile number that a user often buys for. */
export interface FavoriteMobile {
  id: number;
  /** National id of the user. */
  nationalId: string;
  title: string;
  mobile: string;
  provider?: MobileProvider;
  type?: SimType;
}

/** A transfer that a user has saved to send it again. */
export interface FavoriteTransfer {
  id: number;
  /** National id of the user. */
  nationalId: string;
  title: string;
  favoriteData: {
    source: FavoriteParty<'CARD' | 'DEPOSIT'>;
    destination: FavoriteParty<'CARD' | 'DEPOSIT' | 'IBAN'>;
    amount: number | undefined;
    transferType: string | undefined;
    reasonCode?: string;
    description?: string;
  };
}

/** One side of a saved transfer. `type` tells by which number it is known. */
interface FavoriteParty<Type> extends ContactValue {
  type: Type;
  bankId: number | undefined;
}

/** People who share their costs. They are known by their mobile numbers. */
export interface CostGroup {
  id: number;
  title: string;
  /** The icon's code in the app's font. */
  logoCode: string;
  creatorId: number;
  /** Also those who have left: their part of the costs stays. */
  members: CostMember[];
  expenses: CostExpense[];
  payments: CostPayment[];
  /** Everything that was changed, the newest first. */
  activities: { type: ActivityEnum; activity: SorvanikActivity }[];
}

export interface CostMember {
  id: number;
  nickname: string;
  mobile: string;
  hasLeft?: boolean;
}

export interface CostExpense {
  id: number;
  title: string;
  category: string;
  payerId: number;
  shares: { memberId: number; amount: number; unit?: number }[];
  /** As the phone sent it: the day is the one that the person chose. */
  transactionDate: string;
  createdAt: number;
  /** Name of the photo of its receipt. */
  photo?: string;
}

/** Money that one member has given another. */
export interface CostPayment {
  id: number;
  payerId: number;
  receiverId: number;
  amount: number;
  transactionDate: string;
}

export interface Message {
  to: string;
  text: string;
  at: number;
}

/** A message for a phone that has not fetched it yet. */
export interface PushMessage {
  /** The phone's notification token. */
  to: string;
  message: { notification: { title: string; body: string }; data: { action: string; params: string } };
}

/** Everything the bank knows. Records that an older file lacks are taken from the seed. */
export interface State {
  serverKey: string;
  lastId: number;
  /** National ids of the people who live here from the start. */
  inhabitants: string[];
  accounts: Account[];
  users: User[];
  logins: Login[];
  tickets: Ticket[];
  wrongCodes: { counter: string; at: number }[];
  /** When codes for a sign-up were sent, and to which number. */
  signupCodes: { to: string; at: number }[];
  /** Signatures of payments, kept for as long as their timestamp would be accepted. */
  usedSignatures: { signature: string; timestamp: number }[];
  /** Bills that have been paid. They are owed again when they are taken off this list. */
  paidBills: string[];
  savedBills: SavedBill[];
  signupTokens: SignupToken[];
  permissionRequests: PermissionRequest[];
  gatewayOrders: GatewayOrder[];
  purchases: Purchase[];
  accountOrders: AccountOrder[];
  /** By national id. */
  bankLogins: Record<string, BankLogin>;
  /** By national id, what the service for face verification knows of somebody's phone. */
  faceKeys: Record<string, { publicKey: string; traceId: string }>;
  /** Orders that several people decide on, at all banks. */
  orders: Order[];
  contacts: Contact[];
  favoriteMobiles: FavoriteMobile[];
  /** The newest first. */
  favoriteTransfers: FavoriteTransfer[];
  /** The newest first. */
  costGroups: CostGroup[];
  messages: Message[];
  pushMessages: PushMessage[];
  /** The answers to encrypted requests, by digest of the request. */
  keptAnswers: Record<string, KeptAnswer>;
}

export function seed(): State {
  const state: State = {
    serverKey: newServerKey(),
    lastId: 0,
    inhabitants: [],
    accounts: [],
    users: [],
    logins: [],
    tickets: [],
    wrongCodes: [],
    signupCodes: [],
    usedSignatures: [],
    paidBills: [],
    savedBills: [],
    signupTokens: [],
    permissionRequests: [],
    gatewayOrders: [],
    purchases: [],
    accountOrders: [],
    bankLogins: {},
    faceKeys: {},
    orders: [],
    contacts: [],
    favoriteMobiles: [],
    favoriteTransfers: [],
    costGroups: [],
    messages: [],
    pushMessages: [],
    keptAnswers: {},
  };
  settle(state);
  return state;
}
