import { convertNumberToEnglish } from './digits';

const prefixes = {
  MTN: [
    '0910',
    '0911',
    '0912',
    '0913',
    '0914',
    '0915',
    '0916',
    '0917',
    '0918',
    '0919',
    '0990',
    '0991',
    '0992',
    '0993',
    '0994',
  ],
  IRANCELL: ['0901', '0902', '0903', '0904', '0905', '0930', '0933', '0935', '0936', '0937', '0938', '0939'],
  RIGHTEL: ['0920', '0921', '0922', '0923', '0924'],
  IRANCELL_DATA: ['0940', '0941'],
};

/** The operator of a mobile number, which must be in Latin digits; `undefined` if it is not known. */
export function getOperator(mobile: string) {
  const number = mobile.replace(/^(\+98|0098|98|0)/, '0');
  const known = Object.entries(prefixes).find(([, starts]) => starts.some((start) => number.startsWith(start)));
  return known?.[0] as keyof typeof prefixes | undefined;
}

export const getNormalizeMobileNumber = (phone: string) =>
  convertNumberToEnglish(phone.replace(/[\s-]/g, '').replace(/^(\+98|0098|98)/, '0'));

/** The number without a country code. Address books also have brackets and invisible characters in it. */
export const mobileDigits = (text: string) =>
  getNormalizeMobileNumber(convertNumberToEnglish(text).replace(/[^\d+]/g, '')).replace(/\D/g, '');
