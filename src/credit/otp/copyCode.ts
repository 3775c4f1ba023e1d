import { ClipboardUtils, i18n, showNotification } from '@/foundation';
import type { PurchaseCode } from './PurchaseCode';

/** Puts the code on the clipboard, unless it has expired. */
export function copyCode(purchaseCode: PurchaseCode) {
  const code = purchaseCode.getCode();
  if (code) void ClipboardUtils.set(code, () => showNotification('info', i18n.credit.otpGenerate.toastCopySuccess));
}
