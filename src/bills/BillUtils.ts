import { billImage } from '@/model/billImage';
import { findSavedBill } from './Bills';
import { addToTransactionsReportItem } from './addToTransactionsReportItem';
import { generateRequestBody } from './generateRequestBody';
import { getSignature } from './getSignature';
import { validatePayId } from './new/NewBill';
import { onInquiryPress } from './new/showNewBill';
import { deleteBill } from './saved/deleteBill';

/** What is done with a bill: checking its number, asking what is owed, signing its payment, removing it. */
export const BillUtils = {
  billImage,
  findSavedBill,
  generateRequestBody,
  validatePayId,
  onInquiryPress,
  getSignature,
  addToTransactionsReportItem,
  deleteBill,
};
