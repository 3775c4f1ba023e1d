/*
 * Replaces the browser's contact picker with a stub and checks what the app makes of its answers.
 */
import { expect, test, vi } from 'vitest';
import { ContactPicker } from './ContactPicker';

test('chosen contacts have all their numbers, also if the browser leaves something out', async () => {
  // The first name counts and a repeated number is dropped. A record without a name or numbers
  // still becomes a contact, with empty values.
  const select = vi.fn(async () => [
    { name: ['مریم احمدی', 'مریم'], tel: ['+98 912-345 6789', '021 1234', '021 1234'] },
    { tel: [] },
    {},
  ]);
  vi.stubGlobal('navigator', { contacts: { select } });
  expect(ContactPicker.isAvailable).toBe(true);
  await expect(ContactPicker.pick({ multiple: true })).resolves.toEqual([
    { name: 'مریم احمدی', numbers: ['+98 912-345 6789', '021 1234'] },
    { name: '', numbers: [] },
    { name: '', numbers: [] },
  ]);
  expect(select).toHaveBeenCalledWith(['name', 'tel'], { multiple: true });
});

test('a browser without contacts says so', async () => {
  // Takes effect without a new import, because the picker looks at navigator at each use.
  vi.stubGlobal('navigator', {});
  expect(ContactPicker.isAvailable).toBe(false);
  await expect(ContactPicker.pick()).rejects.toThrow('no contacts');
});
