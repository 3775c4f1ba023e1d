/*
 * Test identifiers for deposit statements and the transactions report, built once at load.
 */
import { id } from './id';

export const depositStatementScreen = {
  id: id('depositStatementScreenId'),
  statementCard: { id: id('statementCardId') },
};

/**
 * The chips list has no id itself; only its items do, with one string and no index.
 */
export const reportScreen = {
  id: id('reportScreen'),
  topBar: {
    id: id('topBarId'),
    startButton: { id: id('refreshButtonId') },
    endButton: { id: id('supportButtonId') },
  },
  chips: {
    list: {
      item: { id: id('reportScreenChipsId') },
    },
  },
};
