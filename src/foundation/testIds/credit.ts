/*
 * Builds the test identifiers of a credit screen and its parts when the module loads. Nesting only
 * guides the reader: id() sees just the last name.
 */
import { id } from './id';

/**
 * The three top bar strings also serve pfmScreen, so only CreditScreenId tells the two screens
 * apart.
 */
export const creditScreen = {
  id: id('CreditScreenId'),
  topBar: {
    id: id('topBarId'),
    startButton: { id: id('startButtonId') },
    endButton: { id: id('endButtonId') },
  },
};

export const credit = {
  hintInnerView: {
    id: id('hintInnerView'),
    understoodBtn: { id: id('understoodBtn') },
  },
  creditInfo: {
    loading: { id: id('loading') },
    error: { id: id('.error') },
    container: { id: id('container') },
    card: { id: id('card') },
    allowedCashOutCount: { id: id('allowedCashOutCount') },
    monthlyCredit: { id: id('monthlyCredit') },
    errorView: { id: id('errorView') },
  },
  requestButton: {
    cashOut: { id: id('cashOut') },
    transaction: { id: id('transaction') },
    transactionReport: { id: id('transactionReport') },
  },
};
