import { Const, StringUtils } from '@/foundation';
import type { BillType } from '@/services';

/** A bill as a person names it. Records of saved bills have these fields too. */
export interface Bill {
  billType: BillType;
  /** A bill id, a subscription code or a telephone number, as the kind has it. */
  parameterValue: string;
  /** The payment id, for kinds that need both. */
  parameterValuePayId?: string;
  /** The name under which the person has saved the bill. */
  nickname?: string;
}

/** The main type of bills that are paid by a payment id. The others of this kind are what an inquiry finds out. */
export const OTHER = 'OTHER';

/** The row of `Const.billsItem` for a type of bill. */
export const kindOfType = (billType: string) =>
  Const.billsItem.find(({ type }) => type.includes(billType.toUpperCase()));

const family = (billType: string) => {
  const kind = kindOfType(billType);
  return kind?.type[0] === OTHER ? OTHER : billType.toUpperCase();
};

export const inLatin = (text: string) => StringUtils.convertNumberToEnglish(text).trim();

/** The same for two records of one bill, however its number was typed, and whether or not its real type is known. */
export const keyOf = ({ billType, parameterValue }: { billType: string; parameterValue: string }) =>
  `${family(billType)} ${inLatin(parameterValue)}`;
