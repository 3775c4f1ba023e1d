import { loadMyselfList } from '@/accounts/sources/loadMyselfList';
import { getFavoriteModel } from '@/model/getFavoriteModel';
import { getCredential } from '@/payment/payOnce';
import { doTransfer } from './send/doTransfer';
import { detectTransfer } from './send/parties';
import { getTitleOfReasonCode } from './send/reasons';
import { getSignature } from './send/requests';
import { transferPreview } from './send/transferPreview';
import { updateFavoriteTransaction } from './send/updateFavoriteTransaction';

/** The steps of a transfer: who takes part, in which ways the money can go, sending it, and what is saved of it. */
export const TransferUtils = {
  loadMyselfList,
  detectTransfer,
  transferPreview,
  getTitleOfReasonCode,
  getCredential,
  getSignature,
  doTransfer,
  getFavoriteModel,
  updateFavoriteTransaction,
};
