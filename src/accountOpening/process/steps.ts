import { i18n } from '@/foundation';
import type { DefineCustomerState } from '@/model/openingLevel';

/** How many of the three steps somebody has done. */
const done: Partial<Record<DefineCustomerState, number>> = {
  PERSONAL_INFO_INAUGURATE_DEPOSIT: 1,
  INAUGURATE_DEPOSIT: 1,
  ORDER_LOST: 1,
  INAUGURATE_DEPOSIT_IN_PROCESS: 2,
  SIGN_UP: 2,
  RESET_PASSWORD: 3,
};

/** The steps to a new account. */
export function stepsOf(state: DefineCustomerState) {
  const { identify, createCustomer, signup } = i18n.defineCustomer.processInProgressScreen.steps;
  const count = done[state] ?? 0;
  return [identify, createCustomer, signup].map((label, index) => ({
    label,
    isDone: index < count,
    isNext: count > 0 && index === count,
  }));
}
