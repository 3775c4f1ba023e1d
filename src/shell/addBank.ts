import { i18n, showNotification } from '@/foundation';
import type { Bank } from '@/model/Bank';

/** Lets the person add a bank: this one, or one that they choose from a list. */
export const addBank = (bank?: Bank) =>
  void import('@/banks/adding/addBank').then(
    (adding) => adding.addBank(bank),
    () => showNotification('error', i18n.exceptions.ERR_NETWORK),
  );
