import { accounts } from './roads/accounts';
import { purchases } from './roads/purchases';
import { type Friend, transfersTo } from './roads/transfers';

/** The ways to all kinds of payments. */
export const roadsTo = (friend: Friend) => ({ ...transfersTo(friend), ...purchases, ...accounts });
