/*
 * Measures the number of a bill against the lengths and pattern allowed for its type, and returns
 * the text to show, or undefined if nothing is wrong. A type without a rule of its own is measured
 * as a payment id. The texts are chosen apart from the rules, by whether the type is one of the
 * four that name their bill in the message.
 */
import { StringUtils, i18n } from '@/foundation';
import type { BillType } from '@/services';
import { kindText, numberText } from '../names';

/** What the number of a bill looks like. */
interface Rule {
  min: number;
  max: number;
  pattern?: RegExp;
}

const rules: Partial<Record<BillType, Rule>> = {
  GAS: { min: 6, max: 13 },
  GAS_BY_BILL_ID: { min: 6, max: 13 },
  ELECTRICITY: { min: 6, max: 13, pattern: /\d2\d/ },
  WATER: { min: 6, max: 13, pattern: /\d1\d/ },
  TELEPHONE: { min: 11, max: 11 },
  MOBILE: { min: 11, max: 11, pattern: /^09/ },
};

/** Holds for the payment id too. */
const byPayId: Rule = { min: 1, max: 25 };

/** Why a number can't be that of such a bill, in words for the person. */
export function numberProblem(billType: BillType, number: string) {
  const { min, max, pattern } = rules[billType] ?? byPayId;
  const texts = textsOf(billType);
  // Asked before the length, or an empty number would be called too short instead of missing.
  if (!number) return texts.missing;
  if (number.length < min) return texts.short(min);
  if (number.length > max) return texts.long(max);
  // The pattern comes last, so it sees only numbers of a possible length: for MOBILE, 02123456789
  // passes with its 11 digits and fails here.
  return pattern && !pattern.test(number) ? texts.wrong : undefined;
}

function textsOf(billType: BillType) {
  const { bill, validation } = i18n;
  // Of the types that end up here only MOBILE has a pattern, so the text about mobile numbers
  // can't appear for another one.
  if (!['GAS', 'GAS_BY_BILL_ID', 'ELECTRICITY', 'WATER'].includes(billType)) {
    const length = () => bill.invalidFieldLength;
    return { missing: bill.requiredField, short: length, long: length, wrong: validation.mobileNumberIsInvalid };
  }
  const about = (text: string, length?: number) =>
    StringUtils.replacePlaceholders(text, `${numberText(billType)} ${kindText(billType)}`, length);
  return {
    missing: about(bill.emptyRequiredInquiryValue),
    short: (min: number) => (billType.startsWith('GAS') ? bill.wrongGasIdentifier : about(bill.minInvalidLength, min)),
    long: (max: number) => about(bill.invalidLength, max),
    wrong: about(bill.invalidRequiredInquiryValue),
  };
}
