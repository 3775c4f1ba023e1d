import { accountOpening } from './persian/accountOpening';
import { approvals } from './persian/approvals';
import { bankDetails } from './persian/bankDetails';
import { bills } from './persian/bills';
import { credit } from './persian/credit';
import { finance } from './persian/finance';
import { home } from './persian/home';
import { receipt } from './persian/receipt';
import { settings } from './persian/settings';
import { sorvanik } from './persian/sorvanik';
import { statements } from './persian/statements';
import { topUps } from './persian/topUps';
import { transfer } from './persian/transfer';
import { wallet } from './persian/wallet';
import { startTexts } from './startTexts';

/** Every text of the app in its normal mode, a file for each feature. Groups whose keys equal codes are looked up with the code. */
export const PersianTexts = {
  ...startTexts,
  ...bankDetails,
  ...home,
  ...settings,
  ...transfer,
  ...receipt,
  ...statements,
  ...finance,
  ...approvals,
  ...accountOpening,
  ...bills,
  ...topUps,
  ...credit,
  ...wallet,
  ...sorvanik,
};
