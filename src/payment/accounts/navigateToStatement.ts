import { Const, StorageUtils } from '@/foundation';
import type { Bank, Deposit } from '@/model/Bank';
import { Screens, navigateTo } from '@/shell';

/** Opens a deposit's statement. The next time, the home tab leads to it at once. */
export function navigateToStatement(bank: Bank, { depositNumber }: Pick<Deposit, 'depositNumber'>) {
  void StorageUtils.setItem(Const.storageKeys.lastSelectedDepositNumber, depositNumber);
  navigateTo({ screen: Screens.bank.statement, props: { bankId: bank.id, depositNumber } });
}
