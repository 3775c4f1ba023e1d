/*
 * Describes the requests about a person's login, devices, banks, balances and menu layout, and
 * turns them into typed functions. `userEndpoints` fixes method, path and encryption, and
 * `UserApi` binds each entry to the types of its input and answer. Login and the two ways out also
 * pass through `orTurnOffVpn`, which may replace a failure before the caller sees it.
 */
import { Language } from '@/foundation';
import { callApi } from '../client';
import { anyAnswer, encryptedAnswer, encryptedRequest, get, post, publicKeyEndpoint, remove } from '../endpoint';
import { ask, filled, send, stream } from '../operation';
import { type AddedBankStreamEvent, balanceLists } from './deposit';

/**
 * Only `login` is given `encryptedRequest` and `encryptedAnswer` here. The `{0}` in `deleteDevice`
 * has to be filled with an id before the request is sent.
 */
export const userEndpoints = {
  login: post('/api/user/login', { tokenType: 'GENERAL' }, encryptedRequest, encryptedAnswer),
  logout: post('/api/user/logout'),
  exitFromAccount: post('/api/user/logoff'),
  info: get('/api/user/info'),
  devices: get('/api/user/devices'),
  deleteDevice: remove('/api/user/devices/{0}'),
  deleteData: remove('/api/user/info/delete'),
  allBanks: get('/api/user/banks/all'),
  permissions: get('/api/user/permissions'),
  publicKey: publicKeyEndpoint,
  totalBalanceSummary: get('/api/user/totalBalanceSummary', anyAnswer),
  changeMobile: post('/api/user/change-mobile', anyAnswer),
  changeMobileTicket: post('/api/user/change-mobile-ticket', anyAnswer),
  getFavoriteMenu: get('/api/user/application-layout'),
  setFavoriteMenu: post('/api/user/application-layout'),
};

export interface LoginRequest {
  timestamp: number;
  ssn: string;
  signature: string;
  deviceUniqueId: string;
}

export interface LoginResponse {
  token: string;
  name: string;
  uniqueId: string;
  ssn: string;
  referralCode: string;
  mobile: string;
  isNotificationTokenValid: boolean;
}

export interface DeviceAnswer {
  /**
   * Either form can be handed to `deleteDevice` as it is, which puts it into the path.
   */
  id: number | string;
  deviceModel?: string;
  platformOS?: string;
  lastLoginTime?: number | string;
  currentDevice?: boolean;
}

export interface UserBankAnswer {
  id: number;
  refreshTokenIsValid: boolean;
}

/** In the English mode a login mostly fails because a VPN is on, so the failure asks to turn it off. */
const orTurnOffVpn =
  <Arguments extends unknown[], Answer>(operation: (...given: Arguments) => Promise<Answer>) =>
  async (...given: Arguments): Promise<Answer> => {
    // The `await` keeps a rejection inside this `try`. If the promise were returned without it,
    // the `catch` below would not see the failure.
    try {
      return await operation(...given);
    } catch (failure) {
      // The language is looked up when the call fails, not when the operation is wrapped. In
      // English the caller gets a plain object: the failure's own enumerable fields, with
      // `errorCode` overwritten. The `message` of an `Error` is not enumerable and so isn't
      // copied, which leaves `errorCode` to go by. In other languages the same failure is thrown
      // on.
      throw Language.isEnglish ? { ...(failure as object), errorCode: 'TurnOffVpnNotification' } : failure;
    }
  };

export const UserApi = {
  login: orTurnOffVpn(send(userEndpoints.login)<LoginRequest, LoginResponse>()),
  logout: orTurnOffVpn(ask(userEndpoints.logout)<void, void>()),
  exitFromAccount: orTurnOffVpn(ask(userEndpoints.exitFromAccount)<void, void>()),
  info: ask(userEndpoints.info)<void, void>(),
  devices: ask(userEndpoints.devices)<void, { devices: DeviceAnswer[] }>({ devices: [] }),
  // The id belongs in the path, so the endpoint is filled first and `callApi` is used directly.
  // The answer is dropped, while a failure still rejects.
  async deleteDevice(id: number | string) {
    await callApi(filled(userEndpoints.deleteDevice, id));
  },
  deleteData: ask(userEndpoints.deleteData)<void, void>(),
  allBanks: ask(userEndpoints.allBanks)<void, { userBankDtoList: UserBankAnswer[] }>({ userBankDtoList: [] }),
  /** Without the list the answer says nothing, and doesn't mean that the person may do nothing. */
  permissions: ask(userEndpoints.permissions)<void, { services?: { name: string }[] }>(),
  publicKey: ask(userEndpoints.publicKey)<void, { publicKey?: string }>(),
  totalBalanceSummary: stream(userEndpoints.totalBalanceSummary)<void, AddedBankStreamEvent>(balanceLists),
  changeMobile: send(userEndpoints.changeMobile)<{ newMobileNumber: string; ticket: string }, void>(),
  changeMobileTicket: send(userEndpoints.changeMobileTicket)<
    { newMobileNumber: string },
    { timeToLiveInSecond?: number }
  >(),
  getFavoriteMenu: ask(userEndpoints.getFavoriteMenu)<void, { appLayout?: string }>(),
  setFavoriteMenu: send(userEndpoints.setFavoriteMenu)<{ appLayout: string }, void>(),
};
