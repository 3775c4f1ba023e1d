import type { Amount } from '@/kit/fields/Amount';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { TransferTypeNames } from '@/model/Enumerations';
import type { TransferReason } from '@/services';
import type { TransferInfo } from './parties';

/** What a person has confirmed, and how. */
export interface TransferOrder {
  amount: Amount;
  /** The chosen records. `transferInfo` has what the server knows of them. */
  source: MyselfContactInfo;
  destination: ContactInfo;
  transferInfo: TransferInfo;
  transferType: TransferTypeNames;
  /** When the money arrives, if that isn't at once. */
  settlementDate?: string;
  reasonCode?: TransferReason['code'];
  description?: string;
  /** The bank takes the phone's signature, given after a prompt. */
  credentialNeeded: boolean;
  /** The bank's SMS ticket, or the second PIN of a card. */
  ticket?: string;
  cvv2?: string;
  /** Year and month, two digits each. */
  expireDate?: string | null;
}

/** The deposit whose statement tells whether a transfer has gone. */
export interface PayingDeposit {
  bankId: number;
  depositNumber?: string;
}

export const payingDeposit = ({ transferInfo: { source } }: Pick<TransferOrder, 'transferInfo'>): PayingDeposit => ({
  bankId: source.bankId,
  depositNumber: source.value.depositNumber,
});

export const isFromCard = ({ transferType }: Pick<TransferOrder, 'transferType'>) =>
  transferType === 'CARD_TO_CARD_TRANSFER';

/** The money arrives at once. The other kinds wait for the next settlement between the banks. */
export const isInstant = (transferType: TransferTypeNames) =>
  ['INSTANT_INTERBANK_TRANSFER', 'CARD_TO_CARD_TRANSFER', 'DEPOSIT_TO_DEPOSIT_TRANSFER'].includes(transferType);

/** Only a transfer to another bank has to say what it is for. */
export const needsReason = (transferType: TransferTypeNames) =>
  !['CARD_TO_CARD_TRANSFER', 'DEPOSIT_TO_DEPOSIT_TRANSFER'].includes(transferType);
