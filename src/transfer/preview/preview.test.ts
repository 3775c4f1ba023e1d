import { expect, test } from 'vitest';
import { Amount } from '@/kit/fields/Amount';
import { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { System } from '@/model/System';
import { PreviewSharedState } from './PreviewSharedState';
import { problemWith } from './showEditAmount';

test('what has failed leaves only the way back, once both parties have been asked for', () => {
  const preview = new PreviewSharedState(new MyselfContactInfo(), new ContactInfo(), new Amount(1));
  const states = (
    [
      ['loading', 'failed', 'failed'],
      ['ready', 'failed', 'loading'],
      ['ready', 'ready', 'loading'],
      ['ready', 'ready', 'failed'],
    ] as const
  ).map(([sourceProgress, destinationProgress, typesProgress]) => {
    Object.assign(preview, { sourceProgress, destinationProgress, typesProgress });
    return preview.isStuck;
  });
  expect(states).toEqual([false, true, false, true]);
});

test('an amount may be as large as the largest transfer, and no larger', () => {
  System.getInstance().properties = { transferConfigsDto: { rtgsMaxAmount: 2_000_000_000 } };
  expect(problemWith(2_000_000_000)).toBeUndefined();
  expect(problemWith(2_000_000_001)).toContain('2,000,000,000');
  expect(problemWith(0)).toBeTruthy();
});
