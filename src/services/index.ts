export { type ApiException, codeOfFailure, getException, textOfFailure, unsent } from './ApiException';
export { ECDHCryptographyUtils } from './ECDHCryptographyUtils';
export { ExceptionKeys, isBankAway } from './ExceptionKeys';
export {
  EmailCredentialEntry,
  KeychainUtils,
  LoginCredentialEntry,
  NationalIdEntry,
  type ReleasedLogin,
  getBiometryType,
  getInternetCredentialsUtil,
  isBiometricCancelled,
  isKeystoreAuthError,
} from './KeychainUtils';
export { Services } from './Services';
export { Session } from './Session';
export { isOnline } from './client';
export type * from './operations/bank';
export type * from './operations/banner';
export type * from './operations/bill';
export type * from './operations/card';
export type * from './operations/contact';
export type * from './operations/credit';
export type * from './operations/defineCustomer';
export type * from './operations/deposit';
export type * from './operations/favorite';
export type * from './operations/kartabl';
export type * from './operations/notification';
export type * from './operations/pfm';
export type * from './operations/recharge';
export type * from './operations/settings';
export type * from './operations/shared';
export type * from './operations/signup';
export type * from './operations/sorvanik';
export type * from './operations/thirdParty';
export type * from './operations/transaction';
export type * from './operations/transfer';
export type * from './operations/user';
export type * from './operations/wallet';
export type * from './operations/widget';
export { CREDIT_TYPE, TransactionType } from './operations/credit';
export { MobileProvider, MobileRechargeServiceType, SimType } from './operations/recharge';
export { WalletType } from './operations/shared';
export { IpgType, WalletStatementStatus, WalletStatementType } from './operations/wallet';
export { parseAnswer } from './answers';
export { cleaned } from './cleaning';
export { type Stream, type StreamFailure, type StreamObserver, inQueueCallServices, reasonOf } from './client';
export { generateKeysPair, getPrivateKey, sign } from './deviceKeys';
export { onExpiredLogin, settleWaiting } from './expiredLogin';
export { NoDeviceKey, signedLogin } from './login';
