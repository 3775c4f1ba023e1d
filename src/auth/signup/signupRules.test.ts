import { expect, test } from 'vitest';
import { signupProblems } from './signupRules';
import '@/model/System';

test.each([
  ['', '', { ssn: 'کد ملی', mobileNumber: 'شماره موبایل' }],
  ['123456789', '09121234567', { ssn: '۱۰ رقم' }],
  ['0012345678', '9121234567', { mobileNumber: 'شماره موبایل' }],
  ['0012345678', '0912123456', { mobileNumber: '۱۱ رقم' }],
  ['0012345678', '09121234567', {}],
])('%s with %s: each wrong field is told why', (ssn, mobileNumber, words) => {
  const expected = Object.entries(words).map(([field, part]) => [
    field,
    [expect.stringContaining(part), expect.any(String)],
  ]);
  expect(signupProblems({ ssn, mobileNumber })).toEqual(Object.fromEntries(expected));
});
