import { Const, StorageUtils } from '@/foundation';
import type { Bank, Deposit } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Screens, navigateTo } from '@/shell';
import { requireBank } from './requireBank';
import { findDeposit } from './findDeposit';

const { lastSelectedDepositNumber } = Const.storageKeys;

/** Opens a deposit's statement. */
export const openStatement = ({ id: bankId }: Bank, { depositNumber }: Pick<Deposit, 'depositNumber'>) =>
  navigateTo({ screen: Screens.bank.statement, props: { bankId, depositNumber } });

/** Opens a deposit's statement. The next time, the services lead to it at once. */
export function navigateToStatement(bank: Bank, deposit: Pick<Deposit, 'depositNumber'>) {
  void StorageUtils.setItem(lastSelectedDepositNumber, deposit.depositNumber);
  openStatement(bank, deposit);
}

/** Opens the statement that was looked at last. If that deposit is gone, the screen shows the first one. */
export async function openLastStatement() {
  // What a bank has booked can be seen also while it takes no orders.
  const isConnected = Banks.hasBanks({ added: true, refreshTokenIsValid: true });
  if (!isConnected && !requireBank(() => void openLastStatement())) return;
  const depositNumber = await StorageUtils.getItem(lastSelectedDepositNumber).catch(() => null);
  const props = depositNumber ? (findDeposit(depositNumber) ?? { depositNumber }) : undefined;
  navigateTo({ screen: Screens.bank.statement, props });
}
