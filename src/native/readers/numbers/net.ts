/** A picture in layers: a value for each channel, row and column. */
export interface Grid {
  data: Float32Array;
  channels: number;
  height: number;
  width: number;
}

/** A window that moves over the grid. At each place, every output is a weighted sum of what lies under it. */
export interface Layer {
  inputs: number;
  outputs: number;
  height: number;
  width: number;
  step: [y: number, x: number];
  /** Empty rows and columns on each side of the grid. */
  margin: [y: number, x: number];
  /** Each channel has a window of its own. */
  isSeparate: boolean;
  /** Sums below 0 count as 0. */
  isPositive: boolean;
}

export const layer = (
  [inputs, outputs]: [number, number],
  [height, width]: [number, number],
  more: Partial<Layer> = {},
): Layer => ({
  inputs,
  outputs,
  height,
  width,
  step: [1, 1],
  isSeparate: false,
  isPositive: true,
  margin: [height >> 1, width >> 1],
  ...more,
});

export type Net = (Layer & { weights: Float32Array; biases: Float32Array })[];

/** Takes the nets out of a file. For each layer it has the scale and the bias of each output, then weights of 8 bits. */
export function netsIn(file: ArrayBuffer, ...nets: Layer[][]): Net[] {
  let at = 0;
  const read = (each: Layer) => {
    const { inputs, outputs, height, width, isSeparate } = each;
    const size = (isSeparate ? 1 : inputs) * height * width;
    const scales = new Float32Array(file, at, outputs);
    const biases = new Float32Array(file, at + outputs * 4, outputs);
    const small = new Int8Array(file, at + outputs * 8, outputs * size);
    at += outputs * 8 + Math.ceil((outputs * size) / 4) * 4;
    return { ...each, biases, weights: Float32Array.from(small, (value, i) => value * scales[Math.floor(i / size)]!) };
  };
  return nets.map((layers) => layers.map(read));
}

export const run = (net: Net, grid: Grid) => net.reduce(apply, grid);

function apply(
  grid: Grid,
  { outputs, height, width, step, margin, isSeparate, isPositive, ...net }: Net[number],
): Grid {
  const from = withMargin(grid, margin);
  const rows = Math.floor((from.height - height) / step[0]) + 1;
  const columns = Math.floor((from.width - width) / step[1]) + 1;
  const data = new Float32Array(outputs * rows * columns);
  let weight = 0;
  for (let output = 0; output < outputs; output++) {
    const channels = isSeparate ? [output] : Array.from({ length: from.channels }, (_, channel) => channel);
    const first = weight;
    for (let row = 0; row < rows; row++) {
      const start = (output * rows + row) * columns;
      const sums = data.subarray(start, start + columns).fill(net.biases[output]!);
      weight = first;
      for (const channel of channels) {
        for (let y = 0; y < height; y++) {
          const line = (channel * from.height + row * step[0] + y) * from.width;
          for (let x = 0; x < width; x++) addLine(sums, net.weights[weight++]!, from.data, line + x, step[1]);
        }
      }
      if (isPositive) for (let x = 0; x < columns; x++) if (sums[x]! < 0) sums[x] = 0;
    }
  }
  return { data, channels: outputs, height: rows, width: columns };
}

/** Nearly all of the time is spent here. */
function addLine(sums: Float32Array, weight: number, values: Float32Array, from: number, step: number) {
  for (let x = 0, i = from; x < sums.length; x++, i += step) sums[x]! += weight * values[i]!;
}

/** With the margin in the grid, no sum has to look for its edge. */
function withMargin({ data, channels, height, width }: Grid, [y, x]: [number, number]): Grid {
  const wider = { channels, height: height + 2 * y, width: width + 2 * x };
  const copy = new Float32Array(channels * wider.height * wider.width);
  for (let row = 0; row < channels * height; row++) {
    const channel = Math.floor(row / height);
    const to = channel * wider.height + (row % height) + y;
    copy.set(data.subarray(row * width, (row + 1) * width), to * wider.width + x);
  }
  return { ...wider, data: copy };
}
