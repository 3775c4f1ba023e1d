import { i18n } from '@/foundation';
import type { DefineCustomerState } from '../DefineCustomerUtils';

/** How many of the three steps somebody has done. */
const done: Partial<Record<DefineCustomerState, number>> = {
  PERSONAL_INFO_INAUGURATE_DEPOSIT: 1,
  ORDER_LOST: 1,
  INAUGURATE_DEPOSIT_IN_PROCESS: 2,
  SIGN_UP: 2,
};

/** The steps to a new account. None where they say nothing, as before the start and to those who have an account. */
export function stepsOf(state: DefineCustomerState) {
  const { identify, createCustomer, signup } = i18n.defineCustomer.processInProgressScreen.steps;
  const count = done[state];
  return count === undefined
    ? []
    : [identify, createCustomer, signup].map((label, index) => ({
        label,
        isDone: index < count,
        isNext: index === count,
      }));
}
