// @vitest-environment node
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { API } from 'typescript/sync';
import { expect, it } from 'vitest';
import { features } from 'web-features';
import config from '../vite.config';

const root = fileURLToPath(new URL('..', import.meta.url));

/** By names as in `api.URL.canParse_static`: since which version each browser has it. */
const support = new Map(
  Object.values(features)
    .flatMap((feature) => Object.entries(('status' in feature && feature.status.by_compat_key) || {}))
    .map(([name, status]) => [name, new Map<string, string>(Object.entries(status.support))]),
);

const promised = (config({ command: 'build', mode: 'production' }).build!.target as string[]).map((target) => {
  const [, browser, version] = /^(\D+)(.*)$/.exec(target)!;
  return { browser: browser === 'ios' ? 'safari_ios' : browser!, version: Number(version) };
});

/** Each of them is there, but not wholly, and what lacks isn't needed. */
const enough = [
  // Only the error is another one.
  'AbortSignal.timeout',
  // In a tab on an iPhone it is missing. Nothing is shown there, and asking for it counts as refused.
  'Notification',
  'NotificationEvent',
  // Only called after `canShare`.
  'Navigator.share',
  // Without a size for the window.
  'open',
  // With the camera's picture only.
  'HTMLMediaElement.srcObject',
  // Only fingers cause these.
  'TouchEvent',
  'Touch',
  // That of a response. Only requests lack it.
  'Body.body',
  // Pictures are scaled down a little less finely without it.
  'CanvasImageSmoothing.imageSmoothingQuality',
];

function lacking(name: string) {
  const known = support.get(name);
  return promised
    .filter(({ browser, version }) => known && !(Number.parseFloat(known.get(browser) ?? '') <= version))
    .map(({ browser }) => browser);
}

/** TypeScript declares many members where several interfaces inherit them. The data lists them under these. */
function heirsIn(libraries: string[]) {
  const heirs = new Map<string, string[]>();
  for (const library of libraries) {
    const code = readFileSync(library, 'utf8');
    for (const [, heir, parents] of code.matchAll(/^interface (\w+).* extends ([^{]+) \{/gm)) {
      for (const parent of parents!.replace(/<.*>/g, '').split(', ')) {
        heirs.set(parent, [...(heirs.get(parent) ?? []), heir!]);
      }
    }
  }
  return heirs;
}

/** All names of the browser that the files of a project use, and that a promised browser doesn't have. */
function findMissing(project: string) {
  const api = new API({ cwd: root });
  try {
    const { program, checker } = api.createSnapshot({ openProjects: [root + project] }).getProjects()[0]!;
    const isLibrary = (path: string) => /\/lib\.[\w.]+\.d\.ts$/.test(path);
    const heirs = heirsIn(program.getSourceFileNames().filter(isLibrary));
    const files = program
      .getSourceFileNames()
      .filter((file) => file.startsWith(`${root}src/`) && !/\.test\.tsx?$|\.d\.ts$/.test(file));
    return files.flatMap((file) => {
      const code = readFileSync(file, 'utf8');
      const words = [...code.matchAll(/(?<=(\w+)\??\.|)\b[A-Za-z]\w+\b/g)];
      const symbols = checker.getSymbolAtPosition(
        file,
        words.map(({ index }) => index),
      );
      return symbols.flatMap((symbol, index) => {
        if (!symbol?.declarations.some(({ path }) => isLibrary(path))) return [];
        const [word, before] = words[index]!;
        // The code asks whether it is there.
        if (new RegExp(`\\b${word}\\?\\.|'${word}' in `).test(code)) return [];
        const parent = symbol.getParent()?.name.replace(/Constructor$/, '');
        // The functions of a class itself belong to a type without a name, and those of the window to nothing.
        const isStatic = parent === '__type';
        const owner = isStatic ? before! : (parent ?? 'Window');
        const name = parent ? `${owner}.${word}` : word;
        const isListed = support.has(`api.${owner}`) || support.has(`javascript.builtins.${owner}`);
        const inherited = isListed ? [] : (heirs.get(owner) ?? []);
        const browsers = [name, ...[owner, ...inherited].map((each) => `${each}.${word}`)]
          .flatMap((each) => [`api.${each}${isStatic ? '_static' : ''}`, `javascript.builtins.${each}`])
          .flatMap(lacking);
        if (!browsers.length) return [];
        return [{ name, owner, where: `${file.slice(root.length)}: ${name} (${[...new Set(browsers)].join(', ')})` }];
      });
    });
  } finally {
    api.close();
  }
}

it('calls nothing that the oldest promised browsers lack', { timeout: 120_000 }, () => {
  const missing = [...findMissing('tsconfig.json'), ...findMissing('tsconfig.sw.json')];
  const isEnough = ({ name, owner }: (typeof missing)[number]) => enough.includes(name) || enough.includes(owner);
  expect(new Set(missing.filter((each) => !isEnough(each)).map(({ where }) => where))).toEqual(new Set());
  // Each exception has to be found, or the search itself is broken.
  expect(enough.filter((known) => !missing.some(({ name, owner }) => known === name || known === owner))).toEqual([]);
});
