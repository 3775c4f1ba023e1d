import { i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import type { ReceiptInfoItem } from './openReceipt';

/** The line of a receipt that tells what was paid from. */
export const sourceItem = ({ type, value, depositId, bank }: MyselfContactInfo): ReceiptInfoItem => ({
  label: i18n.transferScreen.source,
  value: ReceiptUtils.sourceValue(type ?? '', type === 'CREDIT' ? depositId : value),
  logo: ReceiptUtils.transferTypeLogoMap(type, bank?.swiftCode, depositId),
});
