import type { State, User } from './State';
import { Refusal } from './wire/Refusal';

/**
 * Refuses a number by which somebody else signs in. A bank's server also asks the country's register of numbers: no number
 * is good for an account whose owner it doesn't belong to.
 */
export function assureNotOfOthers(state: State, nationalId: string, mobile: string) {
  if (state.users.some((user) => user.mobile === mobile && user.nationalId !== nationalId)) {
    throw new Refusal('MismatchNationalCodeWithMobileNumberException');
  }
}

/** Gives a person another number, also in the groups that know them by it. Their banks go on with the one they know. */
export function changeMobile(state: State, user: User, mobile: string) {
  user.mobileAtBanks ??= user.mobile;
  for (const member of state.costGroups.flatMap(({ members }) => members)) {
    if (member.mobile === user.mobile) member.mobile = mobile;
  }
  user.mobile = mobile;
}

/** Where banks send the codes of payments. The app can't change that, or a stolen login could. */
export const mobileAtBanks = ({ mobileAtBanks: known, mobile }: User) => known ?? mobile;
