import type { Balances } from './Balances';
import type { Card } from './Card';
import type { DepositStatusEnum } from './Enumerations';

/** A deposit at a bank as the server describes it. */
export interface Deposit {
  id: number;
  depositNumber: string;
  iban?: string;
  /** The user's own name for the deposit. */
  nickname?: string;
  balances?: Balances;
  status?: DepositStatusEnum;
  /** Switched on in the app. */
  enabled?: boolean;
  /** The owner's customer number at the bank. */
  referenceCif?: string;
  referenceCustomerName?: string;
  /** A key of `BankTypeEnum`. */
  depositGroupType?: string;
  cards?: Card[];
}
