import { TopScreen, i18n, typeNotification } from '@/foundation';
import { Banks } from '@/model/Banks';

/** A bank that money can be sent from: added, and in order. */
export const usableBank = { added: true, refreshTokenIsValid: true, hasError: false } as const;

/** Whether there is such a bank; a person who has none is told. */
export function hasUsableBank() {
  const found = Banks.hasBanks(usableBank);
  if (!found) {
    TopScreen.current?.showNotification({ type: typeNotification.error, title: i18n.transferScreen.sourceRequired });
  }
  return found;
}
