import { i18n, StringUtils } from '@/foundation';
import { SchemaCreator, Validations } from '@/model/Validations';
import type { NewSorvanikMember } from '@/services';
import { isOnThisPhone } from '../data';

/**
 * Somebody who can become a member of a group. In a group on this phone, the mobile number can be any text by which they
 * can be reached, or empty.
 */
export type Person = Pick<NewSorvanikMember, 'nickname' | 'mobileNumber'>;

/** Numbers are the same in whatever form they are written. */
const contactOf = ({ mobileNumber }: Person) =>
  /[\p{L}@]/u.test(mobileNumber) ? mobileNumber.trim().toLowerCase() : StringUtils.mobileDigits(mobileNumber);

/** Whether two records have a number or an address in common, and so are the same person. */
export const isSame = (one: Person) => (other: Person) =>
  one === other || (contactOf(one) !== '' && contactOf(one) === contactOf(other));

/** What is wrong with a typed person, if anything. `others` are those who have numbers already. */
export function problemOf(person: Person, others: Person[]) {
  if (!person.nickname.trim()) return i18n.sorvanik.nickNameNotEmpty;
  const problem = problemOfNumber('mobile', person.mobileNumber);
  return problem ?? (others.some(isSame(person)) ? i18n.sorvanik.memberAlreadyAdded : undefined);
}

/** What is wrong with a number: one that was typed, or one from the address book. In a group on this phone all are right. */
export function problemOfNumber(id: 'mobile' | 'mobileText', number: string) {
  return isOnThisPhone() ? undefined : SchemaCreator({}, Validations[id])[id]!(number)[0];
}
