import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** React Refresh updates only function components. This registers classes too, so that an edit doesn't reload the page. */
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

/** Loaded when somebody first scans something, and too large to be fetched before. */
const readers = /\/(numbers|barcodes)\.worker-|\/weights-|\/zxing_reader-/;
/** SQLite, which only people with groups on their phone need. They also get it with each update. */
const database = /\/sqlite/;

/** Tells the service worker which files to cache. Their version changes with the content of any of them. */
const precache = (): Plugin => ({
  name: 'precache',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const worker = bundle['sw.js'];
      if (worker?.type !== 'chunk') return;
      const shipped = Object.values(bundle).filter(
        (file) => file !== worker && !/\.map$|^tests\//.test(file.fileName) && !readers.test(file.fileName),
      );
      const pathsOf = (files: typeof shipped) => files.map((file) => `/${file.fileName}`);
      const version = createHash('sha256');
      for (const file of shipped) version.update(file.fileName).update(file.type === 'asset' ? file.source : file.code);
      worker.code = worker.code.replaceAll(
        '__PRECACHE__',
        JSON.stringify({
          version: version.digest('hex').slice(0, 12),
          files: pathsOf(shipped.filter((file) => !database.test(file.fileName))),
          database: pathsOf(shipped.filter((file) => database.test(file.fileName))),
        }),
      );
    },
  },
});

/**
 * The pages that the browser journeys open beside the app. `tests/pages/rows.html` runs `rows.tsx`, in the HTML that all
 * of them share.
 */
const testPages = (): Plugin => {
  const pageAt = (address: string) => {
    const name = /\/tests\/pages\/(\w+)\.html$/.exec(address)?.[1];
    return name && readFileSync(here('tests/page.html'), 'utf8').replaceAll('%NAME%', name);
  };
  return {
    name: 'test-pages',
    enforce: 'pre',
    resolveId: (id) => (pageAt(id) ? id : undefined),
    load: pageAt,
    configureServer({ middlewares, transformIndexHtml }) {
      middlewares.use((request, response, next) => {
        const address = request.url!.replace(/\?.*/, '');
        const page = pageAt(address);
        if (!page) return next();
        response.setHeader('Content-Type', 'text/html');
        transformIndexHtml(address, page).then((html) => response.end(html), next);
      });
    },
  };
};
/** They are built with the modes "test" and "bench" only. */
const testInput = () =>
  Object.fromEntries(
    readdirSync(here('tests/pages'))
      .filter((file) => file.endsWith('.tsx'))
      .map((file) => file.slice(0, -4))
      .map((name) => [`tests/${name}`, here(`tests/pages/${name}.html`)]),
  );

const features = readdirSync(here('src')).filter(
  (name) => !/\.|^(native|foundation|services|model|kit|shell|accounts|payment)$/.test(name),
);

/**
 * First what a new person loads one after another: the first screen, the sign-up with the sheets, the home tabs. Then what
 * the features share, and each of them. A file takes all that it needs, unless one before it has that. So what runs at the
 * start has to be named in the first, and no file needs a later one.
 */
const groups = [
  { name: 'start', test: /\/(WelcomeScreen|NavigationHost)\.tsx$|\/shell\/start\.ts$/ },
  { name: 'signUp', test: /\/(AuthScreen|CarouselOnBoarding|Modal|InAppNotification|Confirm)\.tsx$/ },
  { name: 'tabs', test: /\/(MainScreen|UserServicesScreen|TransactionReportScreen|ProfileScreen)\.tsx$/ },
  { name: 'shared', test: /\/src\/(services|model|kit|accounts|payment)\// },
  ...features.map((name) => ({ name, test: new RegExp(`/src/${name}/`) })),
];

/**
 * The development build of mobx-react throws where a function of one component reads its `this.props` while another one
 * calls it to draw, as `LoadView` and sheets do. They are drawn anew with each new function, so the built app is right.
 */
const builtMobx = { 'mobx-react': here('node_modules/mobx-react/dist/mobxreact.esm.production.min.js') };

/**
 * A fresh clone knows only how large the files are, and starts the largest first. The random walks are a small one that takes
 * several times as long as any other: started late, it would go on alone at the end.
 */
class WalksFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    const isWalks = ({ moduleId }: TestSpecification) => moduleId.endsWith('/holds.journey.ts');
    const sorted = await super.sort(files);
    return [...sorted.filter(isWalks), ...sorted.filter((file) => !isWalks(file))];
  }
}

/** Tests in a browser. */
const journeys = {
  environment: 'node',
  globalSetup: ['tests/build.ts'],
  // A busy machine takes several times as long.
  testTimeout: 180_000,
  hookTimeout: 60_000,
  expect: { poll: { timeout: 10_000 } },
  maxWorkers: 4,
};

export default defineConfig(({ mode }) => ({
  plugins: [testPages(), refreshClasses(), react(), precache()],
  resolve: {
    alias: { 'react-native': 'react-native-web', '@': here('src'), ...(mode === 'development' && builtMobx) },
  },
  define: { global: 'globalThis' },
  worker: { format: 'es' },
  build: {
    // The oldest browsers that run the app. `npm test` looks up whether they know all that it calls.
    target: ['chrome111', 'edge111', 'firefox140', 'safari16.4', 'ios16.4'],
    // The file of the first screen contains React and MobX. `npm run bench` checks its size.
    chunkSizeWarningLimit: 700,
    rolldownOptions: {
      input: {
        index: here('index.html'),
        about: here('about.html'),
        privacy: here('privacy.html'),
        sw: here('src/sw.ts'),
        ...(/test|bench/.test(mode) ? testInput() : {}),
      },
      output: {
        entryFileNames: (chunk) => (chunk.name === 'sw' ? 'sw.js' : 'assets/[name]-[hash].js'),
        // One file loads sooner than a hundred small ones. But pages that are measured load only what they need.
        codeSplitting: { groups: mode === 'bench' ? [] : groups },
      },
    },
  },
  test: {
    env: { TZ: 'Asia/Tehran' },
    // Unit tests draw no messages, and that is no fault.
    onConsoleLog: (text) => !text.startsWith('An overlay could not open: Error: No screen is registered'),
    sequence: { sequencer: WalksFirst },
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['src/**/*.test.{ts,tsx}', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
          environment: 'jsdom',
          setupFiles: ['tests/texts.ts'],
          server: { deps: { inline: ['react-native-web'] } },
          // A busy machine takes several times as long.
          testTimeout: 30_000,
        },
      },
      { extends: true, test: { ...journeys, name: 'journeys', include: ['tests/**/*.journey.ts'] } },
      { extends: true, test: { ...journeys, name: 'pictures', include: ['scripts/pictures.ts'] } },
    ],
  },
}));
