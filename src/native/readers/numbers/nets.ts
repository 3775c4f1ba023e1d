import { type Layer, layer, netsIn } from './net';
import weights from './weights.bin?url';

/** Says for each cell of a picture, 4 high and 8 wide, whether it lies in a long number, and how high its digits are. */
const finder = [
  layer([1, 12], [3, 3], { step: [2, 2] }),
  layer([12, 16], [3, 3], { step: [2, 2] }),
  layer([16, 32], [3, 3], { step: [1, 2] }),
  ...[7, 7, 9].flatMap((width): Layer[] => [
    layer([32, 32], [3, width], { isSeparate: true, isPositive: false }),
    layer([32, 32], [1, 1]),
  ]),
  layer([32, 2], [1, 1], { isPositive: false }),
];

/**
 * Says which sign stands at each fourth column of a line 32 high: none, ten Latin digits, ten Persian
 * ones, I, R, and what stands in place of a hidden digit.
 */
const reader = [
  layer([1, 16], [3, 3], { step: [2, 2] }),
  layer([16, 32], [3, 3], { step: [2, 2] }),
  layer([32, 64], [3, 3], { step: [2, 1] }),
  layer([64, 128], [4, 3], { margin: [0, 1] }),
  layer([128, 96], [1, 5]),
  layer([96, 24], [1, 1], { isPositive: false }),
];

/** Two small nets, made for this by the programs in `training/`. */
export async function loadNets() {
  const answer = await fetch(weights);
  if (!answer.ok) throw new Error(`${weights} could not be loaded`);
  const [find, read] = netsIn(await answer.arrayBuffer(), finder, reader);
  return { find: find!, read: read! };
}
