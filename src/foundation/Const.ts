import { accountOpening } from './constants/accountOpening';
import { app } from './constants/app';
import { auth } from './constants/auth';
import { billsItem, bills } from './constants/bills';
import { credit } from './constants/credit';
import { formats } from './constants/formats';
import { groupExpenses } from './constants/groupExpenses';
import { layout } from './constants/layout';
import { partnerPages } from './constants/partnerPages';
import { storage } from './constants/storage';
import { topUps } from './constants/topUps';
import { transfer } from './constants/transfer';
import { wallet } from './constants/wallet';

/** The one table of fixed values: names under which things are stored, limits, sizes, formats, codes. Each feature has a file. */
export const Const = {
  ...app,
  ...formats,
  ...layout,
  ...storage,
  ...auth,
  ...transfer,
  ...bills,
  ...topUps,
  ...credit,
  ...wallet,
  ...groupExpenses,
  ...partnerPages,
  ...accountOpening,
  get billsItem() {
    return billsItem();
  },
} as const;
