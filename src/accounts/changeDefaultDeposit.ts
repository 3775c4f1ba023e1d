import { change } from '@/foundation';
import type { Deposit } from '@/model/Bank';
import { User } from '@/model/User';
import { Services } from '@/services';

export const isDefaultDeposit = (depositNumber: string | undefined) =>
  Boolean(depositNumber) && depositNumber === User.getInstance().defaultDeposit;

/** Makes this deposit the default one, or if it is that already, leaves the person without one. */
export async function changeDefaultDeposit({ id, depositNumber }: Deposit) {
  const isRemoval = isDefaultDeposit(depositNumber);
  await Services.deposit.updateDefault({ depositId: isRemoval ? null : id });
  change(User.getInstance(), { defaultDeposit: isRemoval ? '' : depositNumber });
}
