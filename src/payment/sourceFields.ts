import type { MyselfContactInfo } from '@/model/Contacts';
import type { FromCredit, FromDeposit, FromWallet } from '@/services';
import { findOwnSource } from '@/accounts/sources/findOwnSource';

/** The source of a payment for a bill or a top-up, as requests name it: by exactly one field. */
export async function sourceFields(source: MyselfContactInfo): Promise<FromDeposit | FromCredit | FromWallet> {
  if (source.type === 'WALLET') return { walletType: 'CASH' };
  if (source.type === 'CREDIT') return { companyId: required(source.depositId) };
  if (source.depositId !== undefined) return { depositId: source.depositId };
  // A card pays from its deposit. Two banks can have deposits with the same number.
  const { depositNumber: value, bank } = source;
  const deposit = value ? await findOwnSource({ type: 'DEPOSIT', value, ...(bank && { bank }) }) : undefined;
  return { depositId: required(deposit?.depositId) };
}

function required(id: number | undefined) {
  if (id === undefined) throw new Error('The source has no id');
  return id;
}
