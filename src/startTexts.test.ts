import { expect, test } from 'vitest';
import { startTexts } from '@/foundation/texts/startTexts';

const files = import.meta.glob<string>(['./**/*.{ts,tsx}', '!./**/*.test.*'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

/** All that may run before the other texts have come: the start, the first screens, the overlays but one that only payments open. */
const first = Object.keys(files).filter((file) =>
  /^\.\/(index\.tsx|auth\/|kit\/overlays\/(?!askForAmount))/.test(file),
);

/** Functions that only later screens call. */
const later: Record<string, string[]> = {
  './foundation/constants/bills.ts': ['bill'],
  './model/BankUtils.ts': ['transferScreen'],
  './shell/Screens.ts': ['homeScreen', 'transaction', 'pfm', 'credit', 'sorvanik', 'wallet', 'recharge'],
};

const staticImport = /^(?:import|export)\s(?!type\s)(?:[^'";]*?\sfrom\s)?['"](@|\.{1,2})\/([^'"]+)['"]/gm;

function imported(file: string, code: string) {
  return [...code.matchAll(staticImport)].flatMap(([, base, path]) => {
    const folder = base === '@' ? './' : new URL(`${base}/`, new URL(file, 'http://src/')).pathname.replace('/', './');
    return [`${folder}${path}.ts`, `${folder}${path}.tsx`, `${folder}${path}/index.ts`].filter((name) => name in files);
  });
}

test('what runs before all texts are there reads only those of the start', () => {
  const missing: string[] = [];
  const seen = new Set(first);
  for (const file of seen) {
    const code = files[file]!;
    for (const next of imported(file, code)) seen.add(next);
    const inParts = [...code.matchAll(/\{([^{}]*)\} = i18n;/g)].flatMap(([, names]) => names!.match(/\w+/g) ?? []);
    for (const group of [...inParts, ...[...code.matchAll(/\bi18n\.(\w+)/g)].map(([, name]) => name!)])
      if (!(group in startTexts) && !later[file]?.includes(group)) missing.push(`${file}: ${group}`);
  }
  // The walk went down to the lowest layer.
  expect(seen).toContain('./foundation/strings/amounts.ts');
  expect(missing).toEqual([]);
});
