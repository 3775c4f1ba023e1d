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
