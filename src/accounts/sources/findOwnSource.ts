import { type ContactInfo, Contacts } from '@/model/Contacts';
import { loadMyselfList } from './loadMyselfList';

/** Finds an account by its number among the person's own, asking for them anew where it isn't among the known ones. */
export async function findOwnSource({ type, value, bank }: Pick<ContactInfo, 'type' | 'value' | 'bank'>) {
  const find = () =>
    Contacts.getInstance()
      .getAllMyselfContactsInfo()
      .find((own) => own.bank?.id === bank?.id && own.type === type && own.value === value);
  const known = find();
  if (known) return known;
  await loadMyselfList();
  return find();
}
