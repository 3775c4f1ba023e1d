import type { Bank } from './country/banks';
import { openDeposits } from './country/deposits';
import { openOrders } from './country/orders';
import type { State, User } from './State';

/** A bank lets the app read what the user has there. */
export function letIn(state: State, user: User, bank: Bank) {
  const known = user.connections.find((connection) => connection.bankId === bank.id);
  if (known) known.isValid = true;
  else user.connections.push({ bankId: bank.id, isValid: true });
  openDeposits(state, user, bank);
  openOrders(state, user, bank);
}
