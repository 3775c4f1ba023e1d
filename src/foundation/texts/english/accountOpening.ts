/*
 * Translates none of its texts, so each reads as absent. The empty groups must stay: reading a
 * text inside a missing group would throw.
 */
import type { English } from '../TranslationTable';
import type { accountOpening as persian } from '../persian/accountOpening';

export const accountOpening: English<typeof persian> = {
  defineCustomer: {
    startScreen: {},
    inaugurateDeposit: {
      personalInfo: {},
      depositInfo: {},
    },
    startModal: {},
    processInProgressScreen: {
      steps: {},
    },
    previewScreen: {
      paymentModalWithCard: {},
      commissionEnum: {},
    },
    usernamePassword: {},
    oAuthOtpScreen: {},
  },
};
