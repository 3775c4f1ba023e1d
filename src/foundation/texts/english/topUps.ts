/*
 * Gives English names to three mobile operators and leaves the top-up sections empty;
 * `irancell_data` from the Persian table is absent too.
 */
import type { English } from '../TranslationTable';
import type { topUps as persian } from '../persian/topUps';

export const topUps: English<typeof persian> = {
  recharge: {
    simType: {
      type: {},
    },
    mobileSuggestedType: {},
    confirm: {},
    validation: {},
    transactions: {},
  },
  mobile: {
    operators: {
      irancell: 'Irancell',
      mtn: 'Hamrah-e Aval',
      rightel: 'RighTel',
    },
  },
};
