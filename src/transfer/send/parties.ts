import type { ContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { findOwnSource } from '@/accounts/sources/findOwnSource';
import { fullName } from '@/model/fullName';
import { ownerOf } from '../ownerOf';

/** One side of a transfer, as the server identifies it. */
export interface TransferPartyInfo {
  bankId: number;
  value: { pan?: string | null; depositNumber?: string; iban?: string };
  /** The owner's name. */
  title: string;
}

export interface TransferInfo {
  source: TransferPartyInfo;
  destination: TransferPartyInfo;
}

/** Identifies one side: the source among the person's own accounts, the destination by asking the server who owns it. */
export const detectTransfer = (record: ContactInfo, side: keyof TransferInfo) =>
  side === 'source' ? detectSource(record) : detectDestination(record);

async function detectSource(record: ContactInfo): Promise<TransferPartyInfo> {
  const own = await findOwnSource(record);
  if (!own) throw new Error('The source is none of the own accounts');
  return {
    bankId: own.bank!.id!,
    value: { pan: own.type === 'CARD' ? own.value! : null, depositNumber: own.depositNumber },
    title: User.getInstance().displayName() ?? '',
  };
}

async function detectDestination(record: ContactInfo): Promise<TransferPartyInfo> {
  const { type, value, bank } = record;
  const owner = await ownerOf(record);
  return {
    bankId: bank!.id!,
    value: {
      pan: type === 'CARD' ? value! : null,
      depositNumber: type === 'DEPOSIT' ? value : owner.depositNumber,
      iban: type === 'IBAN' ? value : owner.iban,
    },
    title: fullName(owner),
  };
}
