/*
 * Keeps the nesting of the Persian wallet table in English, but holds no wording yet: its sections
 * are all empty.
 */
import type { English } from '../TranslationTable';
import type { wallet as persian } from '../persian/wallet';

export const wallet: English<typeof persian> = {
  wallet: {
    type: {},
    transaction: {
      type: {},
    },
    ibanScreen: {},
    statementType: {},
    statementStatus: {},
    confirm: {
      exceptions: {},
    },
    receipt: {},
    paymentGateways: {
      type: {},
    },
  },
};
