/*
 * Builds the logos as SVG images from small tables. An entry in `marks` or `makers` picks a shape,
 * a number of copies and two colours; `draw` turns it into paths, `svg` puts a frame around them
 * and `svgUri` makes an address of the result. All of this happens once, while the module loads,
 * so a later look-up just reads a finished string. `banksLogo` gathers the strings by code, for
 * both themes and with the text that `withName` adds.
 */
import { banks } from '../texts/persian/banks';
import { svgUri } from './svg';

/** Each bank's logo repeats one of these shapes in a circle. They stand above its centre. */
const shapes = {
  arch: 'M-8.5-2V-11.5a8.5 8.5 0 0 1 17 0V-2h-5V-11a3.5 3.5 0 0 0-7 0V-2Z',
  blade: 'M0-1V-20L12.5-11Z',
  bud: 'M0-1C10-6 10-20 0-20S-10-6 0-1Z',
  cell: 'M0-19.5 7-15.5V-8L0-4-7-8V-15.5Z',
  chevron: 'M0-20 9.5-11V-4.5L0-13.5-9.5-4.5V-11Z',
  disc: 'M0-19a8.5 8.5 0 1 1 0 17 8.5 8.5 0 0 1 0-17Z',
  facet: 'M0-1.2 8.2-5.9V-15.3L0-20-8.2-15.3V-5.9Z',
  half: 'M0 0V-19A9.5 9.5 0 0 1 0 0Z',
  hook: 'M-1-20A20 20 0 0 1 17.5-10L8.5-5A10 10 0 0 0-1-10Z',
  kite: 'M0-3 7-11 0-20-7-11Z',
  leaf: 'M0 0C-1-9 3-17 13-18 14-8 8-1 0 0Z',
  pane: 'M1-1V-9.5a9 9 0 0 1 9-9H18.5V-10a9 9 0 0 1-9 9Z',
  peak: 'M0-21 11.5-3h-7L0-10.5-4.5-3h-7Z',
  petal: 'M0-2C7.5-7 7.5-14 0-20-7.5-14-7.5-7 0-2Z',
  ray: 'M-2.7-17.3a2.7 2.7 0 0 1 5.4 0V-9.5a2.7 2.7 0 0 1-5.4 0Z',
  ring: 'M1-20A20 20 0 0 1 20-1H10.5A10.5 10.5 0 0 0 1-10.5Z',
  slice: 'M.8-2V-20A20 20 0 0 1 17-11.5Z',
  swirl: 'M0 0C-9-5-9-17 3-20 0-13 8-9 0 0Z',
  tile: 'M-2-19H8.5a4 4 0 0 1 4 4V-2.5H-2Z',
  wave: 'M-18-3C-15-13-8-17 0-17S15-13 18-3C12-8 6-9 0-9S-12-8-18-3Z',
};

/**
 * The name is not the text to show but a key, with which `withName` finds it in `banks.banks`.
 * There must be exactly two colours, since `draw` picks one by `i % 2`.
 */
type Mark = [name: keyof typeof banks.banks, shape: keyof typeof shapes, times: number, ...colors: [string, string]];

const marks: Record<string, Mark> = {
  SABCIR: ['saman', 'pane', 4, '#00ace7', '#0089b7'],
  SABCIB: ['saman', 'wave', 2, '#00ace7', '#0070d0'],
  BEGNIR: ['eghtesadnovin', 'cell', 6, '#8258ce', '#bc9df5'],
  QUVBIR: ['quv', 'bud', 4, '#008a9f', '#3cc3d1'],
  CIYBIR: ['shahr', 'ray', 8, '#ed1c24', '#c80005'],
  BKBPIR: ['pasargad', 'kite', 4, '#e0a100', '#8a6100'],
  BSIRIR: ['saderat', 'leaf', 4, '#2458c6', '#6d9bf2'],
  SRMBIR: ['sarmayeh', 'blade', 4, '#1f8a70', '#7bc8a4'],
  BOIMIR: ['sanatvamadan', 'blade', 6, '#2b6cb0', '#f08c2e'],
  BKMNIR: ['maskan', 'arch', 4, '#f0642d', '#f9a66c'],
  BKMTIR: ['mellat', 'petal', 5, '#d6205f', '#f47ba2'],
  MELIIR: ['melli', 'kite', 8, '#1c5fb8', '#e8b53a'],
  BKPAIR: ['parsian', 'half', 4, '#8c2f39', '#d98c5f'],
  PBIRIR: ['post', 'chevron', 4, '#1f7a18', '#f2b705'],
  SINAIR: ['sina', 'facet', 3, '#1f3474', '#5a78d6'],
  BTEJIR: ['tejarat', 'half', 3, '#0d7fa5', '#36c2b4'],
  TATBIR: ['ayandeh', 'peak', 3, '#cb9000', '#7a5200'],
  SEPBIR: ['sepah', 'tile', 4, '#f0a818', '#3c4a5e'],
  TOSMIR: ['gardeshgari', 'swirl', 5, '#00897b', '#ff8f5c'],
  IVBBIR: ['iranvenezoela', 'hook', 5, '#2f9e4f', '#e9b44f'],
  KBIDIR: ['karafarin', 'leaf', 3, '#3f9b2f', '#a4d65e'],
  KESHIR: ['keshavarzi', 'bud', 3, '#2e7d32', '#c6a83a'],
  KHMIIR: ['khavarmiane', 'slice', 6, '#e2571e', '#f7b733'],
  REFAIR: ['refah', 'petal', 4, '#5b3fa8', '#e0559a'],
  TTBIIR: ['toseetaavon', 'disc', 3, '#2a9db0', '#f2a541'],
  EDBIIR: ['toseesaderat', 'ring', 4, '#17685a', '#58b09c'],
  RESAIR: ['resalat', 'leaf', 6, '#009aae', '#51cada'],
  IRZAIR: ['iranzamin', 'petal', 6, '#8258ce', '#bc9df5'],
  MEHRIR: ['mehriran', 'swirl', 8, '#84bd00', '#557902'],
};

/** Companies that are not banks but also have a logo with their name. */
const makers: Record<string, Mark> = {
  peloz: ['peloz', 'pane', 3, '#00d895', '#087f5b'],
  irankhodro: ['irankhodro', 'hook', 3, '#1d5fa8', '#7fb2e5'],
};

const SIZE = 60;

/**
 * Turns the copies evenly around the point 0,0: four of them stand at 0, 90, 180 and 270 degrees.
 * The colours alternate, so with an odd number, such as 3, the first and the last copy are
 * neighbours of the same colour.
 */
const draw = ([, shape, times, ...colors]: Mark) =>
  Array.from(
    { length: times },
    (_, i) => `<path fill="${colors[i % 2]}" transform="rotate(${(360 / times) * i})" d="${shapes[shape]}"/>`,
  ).join('');

/**
 * The right edge stays at 30 and extra width grows to the left: a width of 60 starts at -30, one
 * of 144 at -114. So the circle keeps its place around 0,0 whether or not a name follows.
 */
const svg = (width: number, content: string) =>
  svgUri(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${SIZE / 2 - width} ${-SIZE / 2} ${width} ${SIZE}">${content}</svg>`,
  );

/** Makes a colour lighter for the dark theme, dark colours more than light ones. */
const brighter = (color: string) => {
  const parts = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  const [red = 0, green = 0, blue = 0] = parts;
  // The weights add up to 1, so this is the brightness from 0 to 1, and colours from one half on
  // stay as they are. For `#1f3474` it is about 0.21, the share is 0.29, and the result is `rgb(97
  // 112 157)`.
  const share = Math.max(0, 0.5 - (0.3 * red + 0.59 * green + 0.11 * blue) / 255);
  return `rgb(${parts.map((part) => Math.round(part + (255 - part) * share)).join(' ')})`;
};

/**
 * Returns a new entry and leaves the one in `marks` as it is, because the light logos and the
 * named ones use that too. The colours are written out one by one as `map` would lose the type of
 * a pair.
 */
const onDark = ([name, shape, times, ...colors]: Mark): Mark => [
  name,
  shape,
  times,
  brighter(colors[0]),
  brighter(colors[1]),
];

const withName = (mark: Mark) => {
  const name = banks.banks[mark[0]];
  const text = `<text x="-34" y="8" direction="rtl" font-family="Vazirmatn,Tahoma,sans-serif" font-size="24" font-weight="700" fill="${mark[3]}">${name}</text>`;
  // The width is an estimate of 14 units for each character, as nothing measures the text here.
  // Five characters give 144. The text starts at -34, just beside the circle, and runs to the
  // left.
  return svg(SIZE + 14 + name.length * 14, draw(mark) + text);
};

/**
 * A look-up can give `undefined` for an unknown code. The logos without text have a `default`
 * entry to fall back on, those with text have none.
 */
type Logos = Partial<Record<string, string>>;

/**
 * Keeps the codes as keys, which lets the results be spread over each other: `dark` starts as a
 * copy of `light`, so SABCIB and `default`, which `named` lacks, keep their light picture there.
 */
const mapValues = (marks: Record<string, Mark>, logo: (mark: Mark) => string): Logos =>
  Object.fromEntries(Object.entries(marks).map(([code, mark]) => [code, logo(mark)]));

/** The picture of a bank, for banks without a logo. */
export const bankPlaceholder = svg(
  SIZE,
  '<g fill="none" stroke="#8e99a8" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"><path d="M-1.5-15.5a3 3 0 0 1 3 0L15-8a1 1 0 0 1-.5 2h-29a1 1 0 0 1-.5-2ZM-15 15.5h30M-10 9.5V-.5M0 9.5V-.5M10 9.5V-.5"/></g>',
);

const light = { ...mapValues(marks, (mark) => svg(SIZE, draw(mark))), default: bankPlaceholder };
// This bank's logo is the same in both themes and has no form with the bank's name.
const { SABCIB: _, ...named } = marks;

/** The banks' logos by SWIFT code, without and with the bank's name. */
export const banksLogo: { withoutText: { light: Logos; dark: Logos }; withText: Logos } = {
  withoutText: { light, dark: { ...light, ...mapValues(named, (mark) => svg(SIZE, draw(onDark(mark)))) } },
  withText: mapValues({ ...named, ...makers }, withName),
};
