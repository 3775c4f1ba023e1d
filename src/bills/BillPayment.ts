import { showBillPayment } from './one/showBillPayment';
import { showGroupBillPayment } from './together/showGroupBillPayment';

/** Lets a person confirm and pay what they owe, for one bill or for several together. */
export const BillPayment = { showBillPayment, showGroupBillPayment };
