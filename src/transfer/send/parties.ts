import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { Contacts } from '@/model/Contacts';
import { User } from '@/model/User';
import { loadMyselfList } from '@/payment/sources/loadMyselfList';
import { fullName } from '@/model/fullName';
import { ownerOf } from '../ownerOf';

/** One side of a transfer, as the server identifies it. */
export interface TransferPartyInfo {
  bankId: number;
  value: { pan?: string | null; depositNumber?: string | undefined; iban?: string | undefined };
  /** The owner's name. */
  title: string;
}

export interface TransferInfo {
  source: TransferPartyInfo;
  destination: TransferPartyInfo;
}

/** Finds the chosen source among the person's own accounts, asking for them anew where it isn't among the known ones. */
export async function detectSource({ type, value, bank }: MyselfContactInfo): Promise<TransferPartyInfo> {
  const find = () =>
    Contacts.getInstance()
      .getAllMyselfContactsInfo()
      .find((own) => own.bank?.id === bank?.id && value === (type === 'DEPOSIT' ? own.depositNumber : own.value));
  let own = find();
  if (!own) {
    await loadMyselfList();
    own = find();
  }
  if (!own) throw new Error('The source is none of the own accounts');
  return {
    bankId: bank!.id!,
    value: { pan: type === 'CARD' ? own.value! : null, depositNumber: own.depositNumber },
    title: User.getInstance().displayName() ?? '',
  };
}

/** Asks the server who owns the destination. */
export async function detectDestination(record: ContactInfo): Promise<TransferPartyInfo> {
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
