/**
 * Makes the icon font from the drawings in src/foundation/icons/glyphs, one SVG a glyph, named after it in `Icons`:
 *
 *     npm run icons
 *
 * In a drawing black adds and white takes away, in the order of its elements; lines become outlines.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import loadPathKit, { type Path, type PathKit } from 'pathkit-wasm';
import svg2ttf from 'svg2ttf';
import svgpath from 'svgpath';
import { compress } from 'woff2-encoder';
import { Fonts } from '../src/foundation/Fonts';
import { Icons } from '../src/foundation/Icons';

const folder = new URL('../src/foundation/icons/', import.meta.url);
export const fontFile = fileURLToPath(new URL('Zef_Icons.woff2', folder));

/** Font units for each unit of a drawing. Drawings are 24 units high. */
const SCALE = 50;
const HEIGHT = 24 * SCALE;

type Attributes = Partial<Record<string, string>>;

const attributes = (tag: string): Attributes =>
  Object.fromEntries([...tag.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]));

const pathData = (tag: string, at: Attributes) => {
  const [cx, cy, r, x, y, width, height, rx] = ['cx', 'cy', 'r', 'x', 'y', 'width', 'height', 'rx'].map((name) =>
    Number(at[name] ?? 0),
  ) as [number, number, number, number, number, number, number, number];
  switch (tag) {
    case 'path':
      return at.d ?? '';
    case 'line':
      return `M${at.x1} ${at.y1}L${at.x2} ${at.y2}`;
    case 'circle':
      return `M${cx - r} ${cy}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0z`;
    case 'rect': {
      const corner = `a${rx} ${rx} 0 0 1`;
      const across = width - 2 * rx;
      const down = height - 2 * rx;
      return `M${x + rx} ${y}h${across}${corner} ${rx} ${rx}v${down}${corner} ${-rx} ${rx}h${-across}${corner} ${-rx} ${-rx}v${-down}${corner} ${rx} ${-rx}z`;
    }
    default:
      throw new Error(`The icon font can't draw <${tag}>`);
  }
};

/** A drawing as one shape in font units. */
const outline = (kit: PathKit, svg: string) => {
  const [head = '', ...elements] = svg.matchAll(/<(\w+)([^>]*)>/g);
  const root = attributes(head[2] ?? '');
  const shape = kit.NewPath();
  const lay = (layer: Path, colour: string) => {
    const operation = colour === '#fff' ? kit.PathOp.DIFFERENCE : kit.PathOp.UNION;
    if (!shape.op(layer, operation)) throw new Error(`Two shapes of a glyph can't be joined:\n${svg}`);
  };
  for (const [, tag = '', own = ''] of elements) {
    const { fill = 'none', stroke = 'none', ...at } = { ...root, ...attributes(own) };
    const data = svgpath(pathData(tag, at)).unarc().scale(SCALE, -SCALE).translate(0, HEIGHT).toString();
    const path = kit.FromSVGString(data);
    if (fill !== 'none') lay(path.copy(), fill);
    if (stroke !== 'none') {
      const width = Number(at['stroke-width']) * SCALE;
      lay(path.stroke({ width, cap: kit.StrokeCap.ROUND, join: kit.StrokeJoin.ROUND }), stroke);
    }
  }
  return { data: turnHoles(shape.toSVGString()), width: Number(root.viewBox?.split(' ')[2]) * SCALE };
};

type Point = [x: number, y: number];

/** Whether a point lies inside a closed outline. */
const isInside = ([x, y]: Point, outline: Point[]) =>
  outline.reduce((inside, [x1, y1], i) => {
    const [x2, y2] = outline.at(i - 1)!;
    return y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1 ? !inside : inside;
  }, false);

/** In a font an outline inside another one is a hole only if it runs in the opposite direction. */
const turnHoles = (data: string) => {
  const outlines = [...data.matchAll(/M([^MZ]*)/g)].map(([, curves = '']) => {
    // The last point of each step is its end, the others are control points.
    const steps = curves.split(/(?=[LQC])/).map((step) => {
      const numbers = [...step.matchAll(/-?[\d.]+(?:e-?\d+)?/g)].map(Number);
      return numbers.flatMap((x, i): Point[] => (i % 2 ? [] : [[x, numbers[i + 1]!]]));
    });
    return { steps, points: steps.flat() };
  });
  return outlines
    .map(({ steps, points }) => {
      const depth = outlines.filter((other) => other.points !== points && isInside(points[0]!, other.points)).length;
      const area = points.reduce((sum, [x, y], i) => sum + points.at(i - 1)![0] * y - x * points.at(i - 1)![1], 0);
      const ordered = area > 0 === (depth % 2 === 0) ? steps : reverse(steps);
      return `${ordered.map((step, i) => (i ? ' LQC'[step.length] : 'M') + step.join(' ')).join('')}Z`;
    })
    .join('');
};

const reverse = (steps: Point[][]) => {
  const ends = steps.map((step) => step.at(-1)!);
  return [
    [ends.at(-1)!],
    ...steps
      .slice(1)
      .map((step, i) => [...step.slice(0, -1).reverse(), ends[i]!])
      .reverse(),
  ];
};

export const makeIconFont = async () => {
  const wasm = createRequire(import.meta.url).resolve('pathkit-wasm/bin/pathkit.wasm');
  const kit = await loadPathKit({ wasmBinary: readFileSync(wasm) });
  const { notifications: _, ...icons } = Icons;
  // Names that share a code point share the drawing of the first.
  const byCode = new Map(
    Object.entries(icons)
      .reverse()
      .map(([name, code]) => [code, name]),
  );
  const glyphs = [...byCode].map(([code, name]) => {
    const { data, width } = outline(kit, readFileSync(new URL(`glyphs/${name}.svg`, folder), 'utf8'));
    return `<glyph glyph-name="${name}" unicode="&#x${code};" horiz-adv-x="${width}" d="${data}"/>`;
  });
  const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="${Fonts.Icon}" horiz-adv-x="${HEIGHT}">
<font-face font-family="${Fonts.Icon}" units-per-em="${HEIGHT}" ascent="${HEIGHT}" descent="0"/>
<missing-glyph/>${glyphs.join('\n')}</font></defs></svg>`;
  return compress(svg2ttf(font, { ts: 0, description: 'Icons', url: '' }).buffer);
};

if (process.argv[1] === fileURLToPath(import.meta.url)) writeFileSync(fontFile, await makeIconFont());
