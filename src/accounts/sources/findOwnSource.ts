import { digitsOf } from '@/kit/fields/typedNumber';
import { type ContactInfo, Contacts } from '@/model/Contacts';
import { loadMyselfList } from './loadMyselfList';

/**
 * Finds an account by its number among the person's own, asking for them anew where it isn't among the known ones. Only
 * the digits count: some banks print dots in their deposit numbers, which get lost on the way to the server.
 */
export async function findOwnSource({ type, value = '', bank }: Pick<ContactInfo, 'type' | 'value' | 'bank'>) {
  const digits = digitsOf(value);
  const find = () =>
    Contacts.getInstance()
      .getAllMyselfContactsInfo()
      .find((own) => own.bank?.id === bank?.id && own.type === type && digitsOf(own.value ?? '') === digits);
  const known = find();
  if (known) return known;
  await loadMyselfList();
  return find();
}
