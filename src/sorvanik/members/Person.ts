import { i18n, StringUtils } from '@/foundation';
import type { NewSorvanikMember } from '@/services';

/** Somebody who can become a member of a group. */
export type Person = Pick<NewSorvanikMember, 'nickname' | 'mobileNumber'>;

export const MOBILE_LENGTH = 11;

export const hasNumber =
  (number: string) =>
  ({ mobileNumber }: Person) =>
    StringUtils.mobileDigits(mobileNumber) === StringUtils.mobileDigits(number);

/** What is wrong with a typed person, if anything. `others` are those who have numbers already. */
export function problemOf({ nickname, mobileNumber }: Person, others: Person[]) {
  if (!nickname.trim()) return i18n.sorvanik.nickNameNotEmpty;
  if (mobileNumber.length !== MOBILE_LENGTH) return i18n.bill.invalidFieldLength;
  if (!mobileNumber.startsWith('09')) return i18n.validation.mobileNumberIsInvalid;
  return others.some(hasNumber(mobileNumber)) ? i18n.sorvanik.memberAlreadyAdded : undefined;
}
