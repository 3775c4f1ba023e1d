/** A place on the page, in the browser's own measure. */
export interface Box {
  top: number;
  bottom: number;
  left: number;
  right: number;
}

const gap = 12;

/** The top of a tooltip: under the lit zone, else above it. Nothing if there is no room for it. */
export function besideZone(zone: Box, height: number, area: Box) {
  if (zone.bottom + gap + height <= area.bottom) return Math.max(zone.bottom + gap, area.top);
  if (zone.top - gap - height >= area.top) return Math.min(zone.top - gap, area.bottom) - height;
  return undefined;
}

export const widened = ({ top, bottom, left, right }: Box, by = 0): Box => ({
  top: top - by,
  bottom: bottom + by,
  left: left - by,
  right: right + by,
});

/** The way from one box to another, from 0 to 1. */
export function between(from: Box, to: Box, share: number): Box {
  const at = (side: keyof Box) => from[side] + (to[side] - from[side]) * share;
  return { top: at('top'), bottom: at('bottom'), left: at('left'), right: at('right') };
}
