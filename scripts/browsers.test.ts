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
  'Window.open',
  // With the camera's picture only.
  'HTMLMediaElement.srcObject',
  // Only fingers cause these.
  'TouchEvent',
  'Touch',
];

function lacking(name: string) {
  const known = support.get(name);
  return promised
    .filter(({ browser, version }) => known && !(Number.parseFloat(known.get(browser) ?? '') <= version))
    .map(({ browser }) => browser);
}

/** All names of the browser that the files of a project use, and that a promised browser doesn't have. */
function findMissing(project: string) {
  const api = new API({ cwd: root });
  try {
    const { program, checker } = api.createSnapshot({ openProjects: [root + project] }).getProjects()[0]!;
    const files = program
      .getSourceFileNames()
      .filter((file) => file.startsWith(`${root}src/`) && !/\.test\.tsx?$|\.d\.ts$/.test(file));
    expect(files).not.toHaveLength(0);
    return files.flatMap((file) => {
      const code = readFileSync(file, 'utf8');
      const words = [...code.matchAll(/(?:(\w+)\??\.)?\b([A-Za-z]\w+)\b/g)];
      const symbols = checker.getSymbolAtPosition(
        file,
        words.map(({ 0: all, 2: word, index }) => index + all.length - word!.length),
      );
      const missing = symbols.flatMap((symbol, index) => {
        if (!symbol?.declarations.some(({ path }) => /\/lib\.[\w.]+\.d\.ts$/.test(path))) return [];
        const [, before, word] = words[index]!;
        const owner = symbol.getParent()?.name.replace(/Constructor$/, '');
        // The functions of a class itself belong to a type without a name.
        const name = !owner ? word! : `${owner === '__type' ? before : owner}.${word}`;
        // The code asks whether it is there.
        if (new RegExp(`\\b${word}\\?\\.|'${word}' in `).test(code)) return [];
        if (enough.includes(name) || enough.includes(name.replace(/\..*/, ''))) return [];
        const browsers = [`api.${name}`, `api.${name}_static`, `javascript.builtins.${name}`].flatMap(lacking);
        return browsers.length ? [`${file.slice(root.length)}: ${name} (${browsers.join(', ')})`] : [];
      });
      return [...new Set(missing)];
    });
  } finally {
    api.close();
  }
}

it('calls nothing that the oldest promised browsers lack', { timeout: 120_000 }, () => {
  expect([...findMissing('tsconfig.json'), ...findMissing('tsconfig.sw.json')]).toEqual([]);
});
