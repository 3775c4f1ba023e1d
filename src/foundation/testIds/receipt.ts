/*
 * Test identifiers for a receipt screen; topBarId, inputId and confirmButtonId also occur in
 * transferDestinationScreen, so search within ReceiptScreenId.
 */
import { id } from './id';

export const ReceiptScreen = {
  id: id('ReceiptScreenId'),
  topBar: {
    id: id('topBarId'),
    startButton: { id: id('startActionButtonId') },
    endButton: { id: id('endActionButtonId') },
  },
  addToFavorite: {
    id: id('addToFavoriteId'),
    input: { id: id('inputId') },
    confirmButton: { id: id('confirmButtonId') },
  },
};
