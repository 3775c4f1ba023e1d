/** How far around a point the darkest and the brightest one are looked for: a little more than the widest bar. */
const REACH = 10;
/** A difference below this is no bar but a shade of the paper. */
const LEAST_CONTRAST = 24;

/** Draws what lies in a shadow as if it lay in the light: each point between the darkest and brightest beside it. */
export function evenLight({ data, width, height }: ImageData): ImageData {
  const even = new ImageData(width, height);
  const row = new Uint8Array(width);
  for (let y = 0; y < height; y++) {
    const start = y * width * 4;
    for (let x = 0, i = start; x < width; x++, i += 4) row[x] = (data[i]! * 3 + data[i + 1]! * 6 + data[i + 2]!) / 10;
    for (let x = 0, i = start; x < width; x++, i += 4) {
      let [low, high] = [255, 0];
      for (let near = Math.max(0, x - REACH); near <= Math.min(width - 1, x + REACH); near++) {
        const value = row[near]!;
        if (value < low) low = value;
        if (value > high) high = value;
      }
      const value = 255 - ((high - row[x]!) / Math.max(high - low, LEAST_CONTRAST)) * 255;
      even.data[i] = even.data[i + 1] = even.data[i + 2] = value;
      even.data[i + 3] = 255;
    }
  }
  return even;
}
