import { type Grid, type Net, run } from './net';
import type { Digits } from './likeliest';

type Picture = ImageBitmap | OffscreenCanvas;

/** Where a long number stands in a picture, in its pixels. */
export interface Line {
  /** Its middle. */
  x: number;
  y: number;
  slope: number;
  length: number;
  /** The height of its digits. */
  height: number;
}

/** The picture is this wide for the net that finds lines. */
const FINDER_WIDTH = 320;
/** The size of the cells that it tells apart. */
const CELL = { width: 8, height: 4 };

/** The lines of a picture that may be long numbers, from top to bottom. */
export function findLines(net: Net, picture: Picture): Line[] {
  const scale = FINDER_WIDTH / picture.width;
  const height = Math.round((picture.height * scale) / CELL.height) * CELL.height;
  const cells = run(net, grey(picture, FINDER_WIDTH, height, { a: scale, d: scale }));
  return groupsIn(cells)
    .flatMap((group) => lineThrough(group, cells) ?? [])
    .map((line) => ({
      x: line.x / scale,
      y: line.y / scale,
      slope: line.slope,
      length: line.length / scale,
      height: line.height / scale,
    }))
    .sort((a, b) => a.y - b.y);
}

/** Cells of numbers that touch each other. Gaps of up to two cells in a row are blanks between groups of digits. */
function groupsIn({ data, height, width }: Grid) {
  const seen = new Set<number>();
  const groups: number[][] = [];
  for (let start = 0; start < height * width; start++) {
    const group: number[] = [];
    const waiting = [start];
    for (let cell = waiting.pop(); cell !== undefined; cell = waiting.pop()) {
      if (seen.has(cell) || data[cell]! < 0) continue;
      seen.add(cell);
      group.push(cell);
      const column = cell % width;
      const row = Math.floor(cell / width);
      for (let x = Math.max(0, column - 3); x <= Math.min(width - 1, column + 3); x++) {
        const reach = Math.abs(x - column) < 2 ? 1 : 0;
        for (let y = Math.max(0, row - reach); y <= Math.min(height - 1, row + reach); y++) waiting.push(y * width + x);
      }
    }
    if (group.length) groups.push(group);
  }
  return groups;
}

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

function lineThrough(group: number[], { data, height, width }: Grid): Line | undefined {
  const xs = group.map((cell) => ((cell % width) + 0.5) * CELL.width);
  const ys = group.map((cell) => (Math.floor(cell / width) + 0.5) * CELL.height);
  const start = Math.min(...xs) - CELL.width / 2;
  const length = Math.max(...xs) + CELL.width / 2 - start;
  // Too short for sixteen digits.
  if (length < 80) return undefined;
  const [x, y] = [mean(xs), mean(ys)];
  const slope = mean(xs.map((each, i) => (each - x) * (ys[i]! - y))) / mean(xs.map((each) => (each - x) ** 2));
  const middle = start + length / 2;
  const digits = 10 * 2 ** mean(group.map((cell) => data[height * width + cell]!));
  return { x: middle, y: y + slope * (middle - x), slope, length, height: digits };
}

/** The height of a line for the net that reads it. */
const READER_HEIGHT = 32;
/** Each line is read three times: larger and smaller, and with more and less of what stands beside it. */
const views = [
  { zoom: 1, beside: 24 },
  { zoom: 0.9, beside: 36 },
  { zoom: 1.1, beside: 48 },
];

export const readLine = (net: Net, picture: Picture, line: Line) =>
  views.map(({ zoom, beside }) => {
    const scale = 1 / Math.max((line.height / 20) * zoom, line.length / (540 - 2 * beside));
    const width = Math.ceil((line.length * scale + 2 * beside) / 4) * 4;
    const turn = Math.atan(line.slope);
    const [cos, sin] = [Math.cos(turn) * scale, Math.sin(turn) * scale];
    const place = {
      a: cos,
      b: -sin,
      c: sin,
      d: cos,
      e: width / 2 - cos * line.x - sin * line.y,
      f: READER_HEIGHT / 2 + sin * line.x - cos * line.y,
    };
    return digitsIn(run(net, grey(picture, width, READER_HEIGHT, place)));
  });

const sum = (values: number[]) => values.reduce((a, b) => a + b, 0);

/** The digits in what the net says about each column: nothing, 0 to 9, ۰ to ۹, I, R, a hidden digit. */
function digitsIn({ data, channels, width }: Grid): Digits {
  const columns = Array.from({ length: width }, (_, column) => {
    const values = Array.from({ length: channels }, (__, sign) => Math.exp(data[sign * width + column]!));
    const total = sum(values);
    return values.map((value) => value / total);
  });
  // A number has digits of one script only.
  const script = (from: number) => columns.map((signs) => signs.slice(from, from + 10));
  const [latin, persian] = [script(1), script(11)];
  const digits = sum(latin.flat()) >= sum(persian.flat()) ? latin : persian;

  const found: number[][] = [];
  let hidden = 0;
  let before = -1;
  digits.forEach((chances, column) => {
    const best = Math.max(...chances);
    const [nothing, ...others] = [columns[column]![0]!, ...columns[column]!.slice(21)];
    const digit = best > Math.max(nothing, ...others) ? chances.indexOf(best) : -1;
    if (others[2]! > Math.max(nothing, best, others[0]!, others[1]!)) hidden++;
    // A digit is several columns wide, and counts where it is clearest.
    if (digit >= 0 && digit !== before) found.push(chances);
    else if (digit >= 0 && best > Math.max(...found.at(-1)!)) found[found.length - 1] = chances;
    before = digit;
  });
  // The digits that are left would make somebody else's number.
  if (hidden > 1) return [];
  return found.map((chances) => chances.map((chance) => Math.log(chance / sum(chances) + 1e-4)));
}

/** A part of the picture in grey, with a mean of 0 and a spread of 1. `place` lays the picture on it. */
function grey(picture: Picture, width: number, height: number, place: DOMMatrix2DInit): Grid {
  const pen = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  pen.imageSmoothingQuality = 'high';
  pen.setTransform(place);
  pen.drawImage(picture, 0, 0);
  const colours = pen.getImageData(0, 0, width, height).data;
  const data = new Float32Array(width * height);
  let total = 0;
  for (let i = 0; i < data.length; i++) {
    data[i] = 0.299 * colours[i * 4]! + 0.587 * colours[i * 4 + 1]! + 0.114 * colours[i * 4 + 2]!;
    total += data[i]!;
  }
  const middle = total / data.length;
  const spread = Math.sqrt(data.reduce((all, value) => all + (value - middle) ** 2, 0) / data.length) + 4;
  return { data: data.map((value) => (value - middle) / spread), channels: 1, height, width };
}
