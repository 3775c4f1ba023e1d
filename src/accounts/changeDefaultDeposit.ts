import { change } from '@/foundation';
import type { Deposit } from '@/model/Bank';
import { isRefusal } from '@/model/Sending';
import { User } from '@/model/User';
import { Services } from '@/services';

export const isDefaultDeposit = (depositNumber: string | undefined) =>
  Boolean(depositNumber) && depositNumber === User.getInstance().defaultDeposit;

/** Makes this deposit the default one, or if it is that already, leaves the person without one. */
export async function changeDefaultDeposit({ id, depositNumber }: Deposit) {
  const user = User.getInstance();
  const isRemoval = isDefaultDeposit(depositNumber);
  const wanted = isRemoval ? '' : depositNumber;
  await Services.deposit.updateDefault({ depositId: isRemoval ? null : id }).catch(async (failure: unknown) => {
    if (isRefusal(failure)) throw failure;
    // The answer can have been lost: the server knows which one it is now.
    const current = await Services.deposit.getDefault({ mobileNumber: user.mobile ?? '' }).catch(() => undefined);
    if (!current || (current.depositNumber ?? '') !== wanted) throw failure;
  });
  change(user, { defaultDeposit: wanted });
}
