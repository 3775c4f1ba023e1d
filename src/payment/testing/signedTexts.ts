import { vi } from 'vitest';
import { RSAModule } from '@/native';

/** Lets payments be signed without a key. All signatures are "signature"; the list has the texts that they are for. */
export function signedTexts() {
  const texts: string[] = [];
  vi.spyOn(RSAModule, 'sign').mockImplementation(async (_, text) => {
    texts.push(text);
    return JSON.stringify({ signature: 'signature' });
  });
  return texts;
}
