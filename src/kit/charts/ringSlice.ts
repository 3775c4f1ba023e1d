const TURN = 2 * Math.PI;

/** A share of the ring, as angles clockwise from the top. */
export interface RingPart {
  from: number;
  to: number;
}

/**
 * Splits an arc among values, in order. Each positive value gets at least the angle `least`, so that it can be seen
 * and hit; the others make room for it. Values of 0 and below get nothing.
 */
export const splitRing = (values: number[], { start = 0, span = TURN, least = 0 } = {}): RingPart[] => {
  const positive = values.filter((value) => value > 0).sort((a, b) => a - b);
  const floor = Math.min(least, span / positive.length);
  let total = positive.reduce((sum, value) => sum + value, 0);
  let room = span;
  // From the smallest up: what one takes beyond its share is taken from the larger ones together.
  const angles = new Map<number, number>();
  for (const value of positive) {
    const angle = Math.max((value / total) * room, floor);
    angles.set(value, angle);
    total -= value;
    room -= angle;
  }
  let from = start;
  return values.map((value) => {
    const part = { from, to: from + (angles.get(value) ?? 0) };
    from = part.to;
    return part;
  });
};

const point = (radius: number, angle: number) =>
  `${(radius * Math.sin(angle)).toFixed(2)} ${(-radius * Math.cos(angle)).toFixed(2)}`;

/**
 * The outline of a part of a ring around the origin, drawn in by `inset` on every side and by half of `gap` beside its
 * neighbours. The sides keep their distance at every radius, so a gap has the same width all along.
 */
export const ringSlicePath = ({ from, to }: RingPart, outer: number, inner: number, inset: number, gap: number) => {
  const far = outer - inset;
  const near = inner + inset;
  if (to - from >= TURN - 1e-6) {
    const circle = (radius: number, sweep: number) => {
      const half = `A${radius} ${radius} 0 1 ${sweep}`;
      return `M${point(radius, 0)}${half} ${point(radius, Math.PI)}${half} ${point(radius, 0)}Z`;
    };
    return circle(far, 1) + circle(near, 0);
  }
  const middle = (from + to) / 2;
  const arc = (radius: number) => {
    const half = Math.max((to - from) / 2 - Math.asin((inset + gap / 2) / radius), 0);
    return { start: middle - half, end: middle + half, large: half > Math.PI / 2 ? 1 : 0 };
  };
  const [outside, inside] = [arc(far), arc(near)];
  return (
    `M${point(far, outside.start)}A${far} ${far} 0 ${outside.large} 1 ${point(far, outside.end)}` +
    `L${point(near, inside.end)}A${near} ${near} 0 ${inside.large} 0 ${point(near, inside.start)}Z`
  );
};
