import { RSAModule, SecureStore } from '@/native';

export interface DeviceKeyPair {
  privateKey: string;
  publicKey: string;
}

/** Makes the phone's own key pair; the caller keeps it once the server has accepted the public key. */
export async function generateKeysPair(): Promise<DeviceKeyPair> {
  return JSON.parse(await RSAModule.generateRSAKeypair()) as DeviceKeyPair;
}

/**
 * The name of the private key that the last sign-up made, or null before the first one. The key can sign until it is locked
 * with the login credential. After that each prompt gives a name of its own.
 */
export async function getPrivateKey(): Promise<string | null> {
  const pair = await SecureStore.getGenericPassword();
  return pair ? pair.username : null;
}

export async function sign(text: string, privateKey: string): Promise<{ signature: string }> {
  return JSON.parse(await RSAModule.sign(privateKey, text)) as { signature: string };
}
