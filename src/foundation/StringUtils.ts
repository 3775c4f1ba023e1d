import * as amounts from './strings/amounts';
import { convertNumberToEnglish, convertToPersianString, normalizePersianChars } from './strings/digits';
import * as links from './strings/links';
import * as mobile from './strings/mobile';
import * as patterns from './strings/patterns';
import * as rules from './strings/rules';

/** All that the app does with texts and numbers, under one name. */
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
