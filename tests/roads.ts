import { accounts } from './roads/accounts';
import { groupsWith } from './roads/groups';
import { purchases } from './roads/purchases';
import { type Friend, transfersTo } from './roads/transfers';

/** The ways to all kinds of payments, and to groups and what they spend. */
export const roadsTo = (friend: Friend) => ({
  ...transfersTo(friend),
  ...purchases,
  ...accounts,
  ...groupsWith(friend.phone),
});
