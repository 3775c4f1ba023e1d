import type { NamedBill } from '@/services';
import type { Bill } from './Bill';

/** A bill as inquiries and payments name it: the word for its kind in their addresses, and the fields with its number. */
export function generateRequestBody({
  billType,
  parameterValue: number,
  parameterValuePayId: payId = '',
}: Bill): NamedBill {
  switch (billType) {
    case 'GAS':
      return { type: 'gas', fields: { subscriptionId: number } };
    case 'GAS_BY_BILL_ID':
      return { type: 'gas', fields: { billId: number } };
    case 'ELECTRICITY':
      return { type: 'electricity', fields: { billId: number } };
    case 'WATER':
      return { type: 'water', fields: { billId: number } };
    case 'TELEPHONE':
      return { type: 'telephone', fields: { phoneNumber: number } };
    case 'MOBILE':
      return { type: 'mobile', fields: { mobileNumber: number } };
    case 'OTHER':
    case 'MUNICIPALITY':
    case 'DRIVING_OFFENCE':
    case 'TAX':
      return { type: 'pay-id', fields: { billId: number, payId } };
  }
}
