import * as amounts from './strings/amounts';
import { convertNumberToEnglish, convertToPersianString, normalizePersianChars } from './strings/digits';
import * as links from './strings/links';
import * as mobile from './strings/mobile';
import * as patterns from './strings/patterns';
import * as rules from './strings/rules';

/** The helpers for texts, numbers, amounts and codes. Each group has a file in `strings/`. */
export const StringUtils = {
  convertNumberToEnglish,
  convertToPersianString,
  normalizePersianChars,
  ...amounts,
  ...patterns,
  ...mobile,
  ...links,
  ...rules,
};
