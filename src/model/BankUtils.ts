import { config, i18n, showNotification } from '@/foundation';
import { BANKS_INFO, type BankInfoRow, DEFAULT_BANK, rowByIban, rowByPan } from './BANKS_INFO';
import { Banks } from './Banks';
import { User } from './User';

/** Looks up banks in the app's own table, and tells what the person may do. */
export const BankUtils = {
  getByIban: (iban: string | undefined) => rowByIban(iban) ?? DEFAULT_BANK,

  /** Null when the number is too short to tell. */
  getByPan: (pan: string | null | undefined) => (!pan || pan.length < 6 ? null : (rowByPan(pan) ?? DEFAULT_BANK)),

  getBankById: (id: number | null): BankInfoRow | undefined => BANKS_INFO.find((bank) => bank.id === id),

  /** Some builds have a main bank, which they show apart from all others. */
  isMain: ({ swiftCode }: { swiftCode: string }) => swiftCode === config.MAIN_BANK_SWIFT_CODE,

  /** Whether the person has this permission. An answer in place of its name is returned as it is. */
  checkPermissions: (permission: string | boolean) =>
    typeof permission === 'boolean'
      ? permission
      : (User.getInstance().permissions ?? []).some(({ name }) => name === permission),

  /** Whether there is a bank that money can be sent from. */
  getBankAvailable(showError = false) {
    const found = Banks.hasBanks({ added: true, refreshTokenIsValid: true, hasError: false });
    if (!found && showError) showNotification('error', i18n.transferScreen.sourceRequired);
    return found;
  },
};
