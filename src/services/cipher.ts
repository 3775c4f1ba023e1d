import { ECDHCryptographyModule } from '@/native';

/** Calls the cipher module. A failure is written to the console and gives null. */
export async function orNull<Result>(call: () => Promise<Result>): Promise<Result | null> {
  try {
    return await call();
  } catch (error) {
    console.error('The cipher failed:', error);
    return null;
  }
}

export const encrypt = (text: string, secret: string | null) =>
  orNull(() => ECDHCryptographyModule.encrypt(text, secret ?? ''));

export const decrypt = (cipher: string, secret: string | null) =>
  orNull(() => ECDHCryptographyModule.decrypt(cipher, secret ?? ''));
