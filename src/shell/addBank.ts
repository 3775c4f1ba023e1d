import { i18n, showNotification } from '@/foundation';
import type { Bank } from '@/model/Bank';

/** Starts adding a bank: the given one, or one that the person chooses from a list. */
export const addBank = (bank?: Bank) =>
  void import('@/banks/adding/addBank').then(
    (adding) => adding.addBank(bank),
    () => showNotification('error', i18n.exceptions.ERR_NETWORK),
  );
