import { Contacts } from '@/model/Contacts';
import { Services } from '@/services';
import { groupLabel, ownRecords } from './ownRecords';

/**
 * Replaces the own sources by all deposits of the added banks, followed by all their cards. A deposit without a
 * nickname is called by its kind, unless `titleOf` says otherwise.
 */
export async function loadMyselfList(titleOf = groupLabel): Promise<true> {
  Contacts.getInstance().initMyself();
  const { bankDepositDtoList } = await Services.deposit.all();
  const records = bankDepositDtoList.flatMap(({ bankId, depositDtoList }) =>
    depositDtoList.map((deposit) => ownRecords(bankId, deposit, titleOf)),
  );
  Contacts.getInstance().setMyselfInfo([
    ...records.map(({ deposit }) => deposit),
    ...records.flatMap(({ cards }) => cards),
  ]);
  return true;
}
