import { change } from '@/foundation';
import type { Deposit } from '@/model/Bank';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { Services } from '@/services';

export const isDefaultDeposit = (depositNumber: string | undefined) =>
  Boolean(depositNumber) && depositNumber === User.getInstance().defaultDeposit;

const setDefault = (defaultDeposit: string) => change(User.getInstance(), { defaultDeposit });

/** The number of the default deposit at the server, or an empty text. */
const current = new Load(
  () => Services.deposit.getDefault({ mobileNumber: User.getInstance().mobile ?? '' }),
  ({ depositNumber = '' }) => {
    setDefault(depositNumber);
    return depositNumber;
  },
);

/** To be called when a bank has been added: while it was removed, the server didn't name a default deposit there. */
export const loadDefaultDeposit = () => current.refresh();

/** How many changes have been sent. */
let sent = 0;

/** Makes this deposit the default one, or if it is that already, leaves the person without one. */
export async function changeDefaultDeposit({ id, depositNumber }: Deposit) {
  const isRemoval = isDefaultDeposit(depositNumber);
  const wanted = isRemoval ? '' : depositNumber;
  const own = ++sent;
  await current.confirm(Services.deposit.updateDefault({ depositId: isRemoval ? null : id }), (now) => now === wanted);
  if (own === sent) setDefault(wanted);
  // Another one was sent before this answer came. Only the server knows which of them it has carried out last.
  else await current.refresh();
}
