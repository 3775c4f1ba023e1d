/*
 * Checks when a preview leaves only the way back, by setting the states of its three loads
 * directly instead of starting them.
 */
import { expect, test } from 'vitest';
import { Amount } from '@/kit/fields/Amount';
import { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { Load } from '@/model/Load';
import { PreviewSharedState } from './PreviewSharedState';

// While a party is loading, nothing is final, even beside two failures. Once both have ended, one
// failed party is enough, and types still loading don't matter. With both parties loaded, the
// types decide.
test.each<[isStuck: boolean, ...states: Load<unknown>['state'][]]>([
  [false, 'loading', 'failed', 'failed'],
  [true, 'loaded', 'failed', 'loading'],
  [false, 'loaded', 'loaded', 'loading'],
  [true, 'loaded', 'loaded', 'failed'],
])('there is only the way back: %s, with source, destination and types %s, %s, %s', (isStuck, ...states) => {
  const preview = new PreviewSharedState(new MyselfContactInfo(), new ContactInfo(), new Amount(1));
  const { sourceParty, destinationParty, types } = preview;
  // The states go to the loads in the order of this array. Only states are set, so types that have
  // failed also have no list, which is what makes the last row stuck.
  for (const [index, load] of [sourceParty, destinationParty, types].entries()) load.state = states[index]!;
  expect(preview.isStuck).toBe(isStuck);
});
