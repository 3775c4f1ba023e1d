import { config } from '@/foundation';
import { DeviceInfo } from '@/native';
import { getException } from './ApiException';
import { ECDHCryptographyUtils } from './ECDHCryptographyUtils';
import { Services } from './Services';
import type { ReleasedLogin } from './KeychainUtils';
import { sign } from './deviceKeys';

/** This phone has no key to sign with. The person has to sign up on it again. */
export class NoDeviceKey extends Error {}

/** Logs in with the phone's signature, after agreeing on a new secret for encrypted requests. */
export async function signedLogin({ username: ssn, privateKey }: Pick<ReleasedLogin, 'username' | 'privateKey'>) {
  if (!privateKey) throw new NoDeviceKey('This phone has no key to log in with');
  if (!config.IS_API_MOCK_ENABLED) await ECDHCryptographyUtils.init();
  const timestamp = Date.now();
  const deviceUniqueId = DeviceInfo.uniqueId;
  const { signature } = await sign(`${ssn}+${deviceUniqueId}+${timestamp}`, privateKey);
  const answer = await Services.user.login({ timestamp, ssn, signature, deviceUniqueId });
  if (!answer.token) throw getException({});
  return answer;
}
