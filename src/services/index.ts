export { type ApiException, getException, textOfFailure } from './ApiException';
export { ECDHCryptographyUtils } from './ECDHCryptographyUtils';
export { ExceptionKeys } from './ExceptionKeys';
export {
  KeychainUtils,
  getBiometryType,
  getInternetCredentialsUtil,
  isBiometricCancelled,
  isKeystoreAuthError,
} from './KeychainUtils';
export { Services } from './Services';
export { Session } from './Session';
export type * from './answers';
export { type Stream, type StreamFailure, type StreamObserver, inQueueCallServices } from './client';
export { type DeviceKeyPair, generateKeysPair, getPrivateKey, sign } from './deviceKeys';
export { onExpiredLogin, settleWaiting } from './expiredLogin';
export { NoDeviceKey, signedLogin } from './login';
