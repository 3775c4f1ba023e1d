/*
 * Checks the architecture by reading the source files as text and searching them with patterns;
 * none of them is run for it. Each test gathers the offending files or imports and expects an
 * empty list, so a failure names them.
 */
import { expect, test } from 'vitest';

/** Each folder may import from those before it; a feature also from the index of another one. */
const layers = ['native', 'foundation', 'services', 'model', 'kit', 'shell', 'accounts', 'payment'];

const files = import.meta.glob<string>('./*/**/*.{ts,tsx}', { query: '?raw', import: 'default', eager: true });

/**
 * Finds the folder and, apart from it, the path inside it. An import over several lines is found
 * too, since the names before `from` may contain line breaks.
 */
const staticImport = /^(?:import|export)\s(?:[^'";]*?\sfrom\s)?['"]@\/([\w-]+)(\/[^'"]+)?['"]/gm;
const lazyImport = /\bimport\(['"]@\/([\w-]+)(\/[^'"]+)?['"]/g;

test('imports go from the upper layers to the lower ones', () => {
  const wrong: string[] = [];
  for (const [file, code] of Object.entries(files)) {
    const folder = file.split('/')[1]!;
    const height = layers.indexOf(folder);
    // The shell alone opens what stands above it: it loads that when it is needed.
    const lazy = folder === 'shell' || file.includes('.test.') ? [] : code.matchAll(lazyImport);
    for (const [line, target, inside] of [...code.matchAll(staticImport), ...lazy]) {
      if (target === folder) continue;
      const depth = layers.indexOf(target!);
      // A folder that isn't in `layers` has height -1: it may import from each layer, but from
      // another such folder only without a path inside. 'kit' (4) may import 'model' (3), but not
      // 'shell' (5).
      const allowed = height === -1 ? depth !== -1 || !inside : depth !== -1 && depth < height;
      if (!allowed) wrong.push(`${file}: ${line}`);
    }
  }
  expect(wrong).toEqual([]);
});

test('other folders are named by @/, never by a path that climbs out', () => {
  const climbs = Object.entries(files).filter(([file, code]) => {
    // './kit/tour/places.ts' has four parts, so its depth is 2: '../' stays within 'kit', while
    // '../../' climbs out of it.
    const depth = file.split('/').length - 2;
    return [...code.matchAll(/from ['"]((?:\.\.\/)+)(?!\.\.\/|package\.json)/g)].some(
      ([, up]) => up!.length / 3 >= depth,
    );
  });
  expect(climbs.map(([file]) => file)).toEqual([]);
});

test('views leave requests to the server to the code beside them', () => {
  const views = Object.entries(files).filter(([file]) => /(?<!\.test)\.tsx$/.test(file));
  expect(views.filter(([, code]) => /\bServices\b/.test(code)).map(([file]) => file)).toEqual([]);
});
