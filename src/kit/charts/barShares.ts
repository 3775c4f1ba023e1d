export interface BarShare {
  /** Height in percent of the highest bar, which is the first. Never quite nothing. */
  height: number;
  /** The part of the sum, as a text in percent. */
  share: string;
}

const LEAST_HEIGHT = 0.2;

/** How bars are drawn for values that come largest first. */
export const barShares = (values: number[]): BarShare[] => {
  const total = values.reduce((sum, value) => sum + value, 0) || 1;
  const highest = Math.max(values[0] ?? 0, 0) || 1;
  return values.map((value) => {
    const percent = Math.round((value * 10_000) / total) / 100;
    const share = percent >= 0.01 || value === 0 ? String(percent) : '~0.00';
    return { height: Math.max((value / highest) * 100, LEAST_HEIGHT), share: `${share}%` };
  });
};
