import type { TranslationTable } from './TranslationTable';
import { accountOpening } from './english/accountOpening';
import { approvals } from './english/approvals';
import { auth } from './english/auth';
import { bankDetails } from './english/bankDetails';
import { banks } from './english/banks';
import { bills } from './english/bills';
import { credit } from './english/credit';
import { dates } from './english/dates';
import { exceptions } from './english/exceptions';
import { finance } from './english/finance';
import { general } from './english/general';
import { home } from './english/home';
import { profile } from './english/profile';
import { receipt } from './english/receipt';
import { settings } from './english/settings';
import { sorvanik } from './english/sorvanik';
import { statements } from './english/statements';
import { topUps } from './english/topUps';
import { transfer } from './english/transfer';
import { wallet } from './english/wallet';

/** The texts of the English mode. What it lacks reads as absent; its groups are all there. */
export const EnglishTexts = {
  ...exceptions,
  ...general,
  ...dates,
  ...auth,
  ...profile,
  ...banks,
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
} as TranslationTable & Pick<typeof auth, 'authScreen'>;
