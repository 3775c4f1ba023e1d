import { expect, test } from 'vitest';
import { _normalizeServerAddress } from './serverAddress';

test('an address is kept without blanks and slashes around it', () => {
  expect(_normalizeServerAddress('  HTTPS://Host.Example/Api///  ')).toBe('https://Host.Example/Api');
});
