import { auth } from './persian/auth';
import { banks } from './persian/banks';
import { dates } from './persian/dates';
import { exceptions } from './persian/exceptions';
import { general } from './persian/general';
import { profile } from './persian/profile';

/** The texts that are there from the first moment: all that is seen before the other screens open. */
export const startTexts = {
  ...exceptions,
  ...general,
  ...dates,
  ...auth,
  ...profile,
  ...banks,
};
