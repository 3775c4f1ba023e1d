import { billImage } from '@/model/billImage';
import { findSavedBill } from './Bills';
import { addToTransactionsReportItem } from './addToTransactionsReportItem';
import { generateRequestBody } from './generateRequestBody';
import { getSignature } from './getSignature';
import { onInquiryPress } from './new/showNewBill';
import { deleteBill } from './saved/deleteBill';

/** What is done with a bill: naming it to the server, asking what is owed, signing and reporting its payment, removing it. */
export const BillUtils = {
  billImage,
  findSavedBill,
  generateRequestBody,
  onInquiryPress,
  getSignature,
  addToTransactionsReportItem,
  deleteBill,
};
