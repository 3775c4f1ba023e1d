import { settle } from './country/deposits';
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
}

/** What a user has settled for one of the deposits in the app. */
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
  /** Absent until the user has registered the first: the bank doesn't count as added before. */
  deposits?: RegisteredDeposit[];
}

export interface User {
  nationalId: string;
  mobile: string;
  referralCode: string;
  /** The one phone that may log in; none after the account was left. */
  deviceId?: number | undefined;
  devices: Device[];
  connections: Connection[];
  /** Id of the deposit that others pay to by the user's mobile number. */
  defaultDeposit?: number | undefined;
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
  /** The phone that asked for it, where nobody was logged in. */
  deviceUniqueId?: string | undefined;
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

/** The app's wish to read somebody's data at a bank, to be answered on the bank's own page. */
export interface PermissionRequest {
  request: string;
  nationalId: string;
  bankId: number;
  expires: number;
  /** Once answered: what the app is told. */
  outcome?: string;
}

/** A card, deposit or IBAN: exactly one of them. */
export interface ContactValue {
  pan?: string | undefined;
  depositNumber?: string | undefined;
  iban?: string | undefined;
}

/** Somebody in a user's address book. */
export interface Contact {
  id: number;
  /** Whose book it is. */
  nationalId: string;
  name: string;
  numbers: { id: number; title: string; bankId: number | undefined; value: ContactValue }[];
}

export interface Message {
  to: string;
  text: string;
  at: number;
}

/** All that the bank knows. A file from before a feature lacks that feature's records and takes them from the seed. */
export interface State {
  serverKey: string;
  lastId: number;
  /** National ids of the people who live here from the start. */
  inhabitants: string[];
  accounts: Account[];
  users: User[];
  logins: Login[];
  tickets: Ticket[];
  /** Codes that were tried and were wrong, by what they should have confirmed. */
  wrongCodes: { purpose: string; at: number }[];
  /** Signatures of payments, for as long as their time would pass as now. */
  usedSignatures: { signature: string; timestamp: number }[];
  signupTokens: SignupToken[];
  permissionRequests: PermissionRequest[];
  contacts: Contact[];
  messages: Message[];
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
    usedSignatures: [],
    signupTokens: [],
    permissionRequests: [],
    contacts: [],
    messages: [],
    keptAnswers: {},
  };
  settle(state);
  return state;
}
