import { change, i18n, showNotification } from '@/foundation';
import type { Deposit } from '@/model/Bank';
import { User } from '@/model/User';
import { Services } from '@/services';

export const isDefaultDeposit = (depositNumber: string | undefined) =>
  Boolean(depositNumber) && depositNumber === User.getInstance().defaultDeposit;

/** Makes this deposit the default one, or if it is that already, leaves the person without one. */
export async function changeDefaultDeposit({ id, depositNumber }: Deposit) {
  const { successChangeDefault, defaultRemoved, failedChangeDefault } = i18n.bankDetailScreen;
  const isRemoval = isDefaultDeposit(depositNumber);
  try {
    await Services.deposit.updateDefault({ depositId: isRemoval ? null : id });
  } catch {
    showNotification('error', failedChangeDefault);
    return;
  }
  change(User.getInstance(), { defaultDeposit: isRemoval ? '' : depositNumber });
  showNotification('success', isRemoval ? defaultRemoved : successChangeDefault);
}
