import { StringUtils, i18n } from '@/foundation';

interface Check {
  /** What the person is told if the value doesn't pass. */
  message: string;
  /** A field in which nothing was typed yet has no value. */
  passes: (value: string | undefined) => boolean;
}

/** What a typed text must look like. */
export interface Rule {
  id: string;
  /** In the order in which their messages are told. */
  checks: Check[];
}

const given = (passes: (value: string) => boolean) => (value: string | undefined) =>
  value === undefined || passes(value);
const min = (length: number, message: string): Check => ({ message, passes: given((value) => value.length >= length) });
const max = (length: number, message: string): Check => ({ message, passes: given((value) => value.length <= length) });
const matches = (pattern: RegExp, message: string): Check => ({
  message,
  passes: given((value) => pattern.test(value)),
});
const required = (message: string): Check => ({ message, passes: Boolean });

/** A number with six to thirteen digits. Messages name it by this text. */
function billId(id: string, name: string, pattern: RegExp): Rule {
  const { minInvalidLength, invalidLength, emptyRequiredInquiryValue, invalidRequiredInquiryValue } = i18n.bill;
  const about = (text: string, length?: number) => StringUtils.replacePlaceholders(text, name, length);
  return {
    id,
    checks: [
      min(6, about(minInvalidLength, 6)),
      max(13, about(invalidLength, 13)),
      required(about(emptyRequiredInquiryValue)),
      matches(pattern, about(invalidRequiredInquiryValue)),
    ],
  };
}

/** The rules for typed numbers. They are made when they are read: the texts are not there when this file loads. */
export const Validations = {
  get mobile(): Rule {
    const { invalidFieldLength, requiredField } = i18n.bill;
    return {
      id: 'mobile',
      checks: [
        min(11, invalidFieldLength),
        max(30, invalidFieldLength),
        matches(/^09/, i18n.validation.mobileNumberIsInvalid),
        required(requiredField),
      ],
    };
  },
  /** For numbers from the address book. */
  get mobileText(): Rule {
    const { selectedMobileNumberIsInvalid } = i18n.validation;
    return {
      id: 'mobileText',
      checks: [
        min(11, selectedMobileNumberIsInvalid),
        max(30, selectedMobileNumberIsInvalid),
        required(i18n.bill.requiredField),
        matches(/^(09|\+98)\d+$/, selectedMobileNumberIsInvalid),
      ],
    };
  },
  get electricity() {
    return billId('electricity', `${i18n.bill.id} ${i18n.bill.electricity}`, /\d2\d/);
  },
  get water() {
    return billId('water', `${i18n.bill.id} ${i18n.bill.water}`, /\d1\d/);
  },
  get gas(): Rule {
    const { subscriptionCode, gas, wrongGasIdentifier, invalidLength, emptyRequiredInquiryValue } = i18n.bill;
    const name = `${subscriptionCode} ${gas}`;
    return {
      id: 'gas',
      checks: [
        min(6, wrongGasIdentifier),
        max(13, StringUtils.replacePlaceholders(invalidLength, name, 13)),
        required(StringUtils.replacePlaceholders(emptyRequiredInquiryValue, name)),
      ],
    };
  },
  get telephone(): Rule {
    const { invalidFieldLength, requiredField } = i18n.bill;
    return {
      id: 'telephone',
      checks: [min(11, invalidFieldLength), max(30, invalidFieldLength), required(requiredField)],
    };
  },
  get other(): Rule {
    return { id: 'other', checks: [required(i18n.bill.requiredField)] };
  },
};

/** Tells for the value of each field what is wrong with it. */
export type Schema = Partial<Record<string, (value: string | undefined) => string[]>>;

/** Adds the rule of a field to a form's schema. */
export const SchemaCreator = (schema: Schema, { id, checks }: Rule): Schema => ({
  ...schema,
  [id]: (value) => checks.filter(({ passes }) => !passes(value)).map(({ message }) => message),
});
