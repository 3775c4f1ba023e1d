import { config, i18n, showNotification } from '@/foundation';
import { BANKS_INFO, type BankInfoRow, DEFAULT_BANK, rowByIban, rowByPan } from './BANKS_INFO';
import { Banks } from './Banks';
import { User } from './User';

/** What can be told of a bank without asking the server, and what the person may do with theirs. */
export const BankUtils = {
  defaultBankInfo: () => DEFAULT_BANK,

  getByIban: (iban: string | undefined) => rowByIban(iban) ?? DEFAULT_BANK,

  /** Null when the number is too short to tell. */
  getByPan: (pan: string | null | undefined) => (!pan || pan.length < 6 ? null : (rowByPan(pan) ?? DEFAULT_BANK)),

  getBankById: (id: number | null): BankInfoRow | undefined => BANKS_INFO.find((bank) => bank.id === id),

  getBankBySwiftCode: (code: string): BankInfoRow | undefined => BANKS_INFO.find((bank) => bank.swiftCode === code),

  /** Whether this is the bank that some builds set apart from all others. */
  isMain: ({ swiftCode }: { swiftCode: string }) => swiftCode === config.MAIN_BANK_SWIFT_CODE,

  /** Takes the name of a permission, or the answer itself. */
  checkPermissions: (permission: string | boolean) =>
    typeof permission === 'boolean'
      ? permission
      : (User.getInstance().permissions ?? []).some(({ name }) => name === permission),

  /** Whether money can be sent from some bank: one that is added and in order. */
  getBankAvailable(showError = false) {
    const found = Banks.hasBanks({ added: true, refreshTokenIsValid: true, hasError: false });
    if (!found && showError) showNotification('error', i18n.transferScreen.sourceRequired);
    return found;
  },

  /** Whether some bank's authorisation was revoked. */
  getUnavailableBanks: () => Banks.hasBanks({ added: true, refreshTokenIsValid: false, hasError: true }),
};
