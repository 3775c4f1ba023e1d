import { change } from '@/foundation';
import type { Deposit } from '@/model/Bank';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { Services } from '@/services';

export const isDefaultDeposit = (depositNumber: string | undefined) =>
  Boolean(depositNumber) && depositNumber === User.getInstance().defaultDeposit;

/** Makes this deposit the default one, or if it is that already, leaves the person without one. */
export async function changeDefaultDeposit({ id, depositNumber }: Deposit) {
  const user = User.getInstance();
  const isRemoval = isDefaultDeposit(depositNumber);
  const wanted = isRemoval ? '' : depositNumber;
  const current = new Load(() => Services.deposit.getDefault({ mobileNumber: user.mobile ?? '' }));
  await current.confirm(
    Services.deposit.updateDefault({ depositId: isRemoval ? null : id }),
    ({ depositNumber: now = '' }) => now === wanted,
  );
  change(user, { defaultDeposit: wanted });
}
