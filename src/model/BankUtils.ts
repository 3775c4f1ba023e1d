import { config, i18n, showNotification } from '@/foundation';
import { BANKS_INFO, type BankInfoRow, rowByIban, rowByPan } from './BANKS_INFO';
import { Banks } from './Banks';
import { User } from './User';

/** Stands for a bank that isn't in the app's table. It has the default logo. */
const defaultBankInfo = () => ({ title: '', iban: '', pan: [], swiftCode: 'default' });

/** Looks up banks in the app's own table, and tells what the person may do. */
export const BankUtils = {
  defaultBankInfo,

  /** Also takes the three-digit bank code alone. */
  getByIban: (iban: string | undefined) => rowByIban(iban) ?? defaultBankInfo(),

  /** Null when the number is too short to tell. */
  getByPan: (pan: string | null | undefined) => (!pan || pan.length < 6 ? null : (rowByPan(pan) ?? defaultBankInfo())),

  getBankById: (id: number | null): BankInfoRow | undefined => BANKS_INFO.find((bank) => bank.id === id),

  getBankBySwiftCode: (code: string): BankInfoRow | undefined => BANKS_INFO.find((bank) => bank.swiftCode === code),

  /** Some builds have a main bank, which they show apart from all others. */
  isMain: ({ swiftCode }: { swiftCode: string }) => swiftCode === config.MAIN_BANK_SWIFT_CODE,

  /** Whether the person has this permission. An answer in place of its name is returned as it is. */
  checkPermissions: (permission: string | boolean) =>
    typeof permission === 'boolean'
      ? permission
      : (User.getInstance().permissions ?? []).some(({ name }) => name === permission),

  /** Whether there is a bank that money can be sent from. */
  getBankAvailable(showError = false) {
    const found = Banks.getInstance().usable === 'yes';
    if (!found && showError) showNotification('error', i18n.transferScreen.sourceRequired);
    return found;
  },

  /** Whether the way to a payment is open. As long as the banks are loading it is, for what follows waits for them. */
  mayUseBank: () => ['yes', 'unknown'].includes(Banks.getInstance().usable),

  /** Whether there is a bank whose authorisation was revoked. */
  getUnavailableBanks: () => Banks.hasBanks({ added: true, refreshTokenIsValid: false, hasError: true }),
};
