/** Adds the last digit that makes a card number valid. */
export function withCardCheckDigit(digits: string) {
  const sum = [...digits].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 ? 1 : 2);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

/** The IBAN of an account: the bank's three-digit code and nineteen digits. */
export function ibanOf(bankCode: string, account: string) {
  const rest = `${bankCode}${account.slice(-19).padStart(19, '0')}`;
  // "IR00" moved to the end, I and R written as 18 and 27.
  const check = 98n - (BigInt(`${rest}182700`) % 97n);
  return `IR${String(check).padStart(2, '0')}${rest}`;
}

/** Deposit numbers are compared without the separators that a bank writes into them. */
export const digitsOf = (number: string) => number.replace(/\D/g, '');

/** A mobile number as "09…", in whatever form somebody has written it down. */
export const mobileFrom = (text: string) =>
  digitsOf(text.replace(/[۰-۹٠-٩]/g, (digit) => String(digit.charCodeAt(0) & 0xf))).replace(/^(0098|98|0)?/, '0');
