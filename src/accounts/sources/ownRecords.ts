import { change } from '@/foundation';
import { Banks } from '@/model/Banks';
import { MyselfContactInfo } from '@/model/Contacts';
import { BankTypeEnum } from '@/model/Enumerations';
import { User } from '@/model/User';
import type { AddedDepositDto } from '@/services';
import { fullName } from '@/model/fullName';

/** What the bank calls this kind of deposit. */
export const groupLabel = ({ depositGroupType }: Pick<AddedDepositDto, 'depositGroupType'>) =>
  BankTypeEnum[depositGroupType ?? ''];

export const ownRecord = (fields: Partial<MyselfContactInfo>) => change(new MyselfContactInfo(), fields);

/** A deposit and its cards as sources of the user's own. */
export function ownRecords(
  bankId: number,
  { depositNumber, iban, nickname, ...deposit }: Omit<AddedDepositDto, 'id'> & { id?: number },
  titleOf: (deposit: Pick<AddedDepositDto, 'depositGroupType'>) => string | undefined = groupLabel,
) {
  const shared = { bank: Banks.getInstance().getBankById(bankId), depositNumber, iban };
  return {
    deposit: ownRecord({
      ...shared,
      type: 'DEPOSIT',
      value: depositNumber,
      title: nickname || titleOf(deposit),
      enabled: deposit.enabled,
      depositId: deposit.id,
      depositGroupType: deposit.depositGroupType,
      balances: deposit.balances,
      referenceCif: deposit.referenceCif ?? deposit.referenceCustomerCif,
      referenceCustomerName: deposit.referenceCustomerName,
      isDefault: depositNumber === User.getInstance().defaultDeposit,
    }),
    cards: deposit.cards.map((card) => ownRecord({ ...shared, type: 'CARD', value: card.pan, title: fullName(card) })),
  };
}
