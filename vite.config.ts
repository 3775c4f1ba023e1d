import { createHash } from 'node:crypto';
import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** React Refresh only knows function components: this registers class components too, so that an edit keeps the page. */
const refreshClasses = (): Plugin => ({
  name: 'refresh-classes',
  apply: 'serve',
  enforce: 'pre',
  transform: {
    filter: { id: /\/src\/.*\.tsx$/ },
    handler(code) {
      const names = [...code.matchAll(/^export (?:const (\w+) = observer\(\s*class|class (\w+) extends)/gm)].map(
        (match) => match[1] ?? match[2],
      );
      if (!names.length || process.env.VITEST) return undefined;
      return { code: `${code}\n${names.map((name) => `$RefreshReg$(${name}, '${name}');`).join('\n')}`, map: null };
    },
  },
});

/** Writes the list of built files into the service worker, with a version that changes when any of them does. */
const precache = (): Plugin => ({
  name: 'precache',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const worker = bundle['sw.js'];
      if (worker?.type !== 'chunk') return;
      const shipped = Object.values(bundle).filter((file) => file !== worker && !/\.map$|^tests\//.test(file.fileName));
      const version = createHash('sha256');
      for (const file of shipped) version.update(file.fileName).update(file.type === 'asset' ? file.source : file.code);
      worker.code = worker.code.replaceAll(
        '__PRECACHE__',
        JSON.stringify({
          version: version.digest('hex').slice(0, 12),
          files: shipped.map((file) => `/${file.fileName}`),
        }),
      );
    },
  },
});

/** Pages that the browser journeys open beside the app: built with `--mode test` only. */
const testPages = () =>
  Object.fromEntries(
    readdirSync(here('tests/pages'))
      .filter((file) => file.endsWith('.html'))
      .map((file) => [`tests/${file.slice(0, -5)}`, here(`tests/pages/${file}`)]),
  );

export default defineConfig(({ mode }) => ({
  plugins: [refreshClasses(), react(), precache()],
  resolve: { alias: { 'react-native': 'react-native-web', '@': here('src') } },
  define: { global: 'globalThis' },
  worker: { format: 'es' },
  build: {
    // React, its web layer and MobX come together at the start; `npm run bench` watches their size.
    chunkSizeWarningLimit: 700,
    rolldownOptions: {
      input: { index: here('index.html'), sw: here('src/sw.ts'), ...(mode === 'test' ? testPages() : {}) },
      output: {
        entryFileNames: (chunk) => (chunk.name === 'sw' ? 'sw.js' : 'assets/[name]-[hash].js'),
        // All that the first screen needs comes in one piece. The pages of the tests, one of which the start is compared
        // with, need less.
        codeSplitting: { groups: mode === 'test' ? [] : [{ name: 'start', test: /\/WelcomeScreen\.tsx$/ }] },
      },
    },
  },
  test: {
    env: { TZ: 'Asia/Tehran' },
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['src/**/*.test.{ts,tsx}', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
          environment: 'jsdom',
          server: { deps: { inline: ['react-native-web'] } },
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/**/*.journey.ts'],
          environment: 'node',
          globalSetup: ['tests/build.ts'],
          // A busy machine takes several times as long.
          testTimeout: 180_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } },
          maxWorkers: 4,
        },
      },
    ],
  },
}));
