import { StringUtils } from '@/foundation';

/**
 * Splits a whole deposit number that was pasted into the parts that its bank prints. Returns nothing if it doesn't fit:
 * what is cut off would make it somebody else's.
 */
export function depositParts(text: string, lengths: number[]): string[] | undefined {
  const groups = StringUtils.convertNumberToEnglish(text).match(/\d+/g) ?? [];
  if (groups.length === lengths.length && groups.every((group, index) => group.length <= lengths[index]!)) {
    return groups;
  }
  const digits = groups.join('');
  const [only = 0, ...others] = lengths;
  if (!others.length) return digits && digits.length <= only ? [digits] : undefined;
  // Without the bank's separators it is clear where a part ends only if every part is full.
  let start = 0;
  const parts = lengths.map((length) => digits.slice(start, (start += length)));
  return digits.length === start ? parts : undefined;
}
