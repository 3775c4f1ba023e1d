import type { Sheet } from '@/foundation';

/**
 * Makes the press that sends a payment from a sheet. While `send` runs, the sheet can't be closed, and a second press
 * must not send a second request. `send` answers whether it has led on from the sheet.
 */
export function sendFromSheet(send: (sheet: Sheet) => Promise<boolean>) {
  let isSending = false;
  return async (sheet: Sheet) => {
    if (isSending) return;
    isSending = true;
    sheet.toggleLoading(true);
    sheet.setCloseable(false);
    if (await send(sheet)) return;
    sheet.toggleLoading(false);
    sheet.setCloseable(true);
    isSending = false;
  };
}
