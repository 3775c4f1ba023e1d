import { mkdtemp, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { build } from 'vite';
import type { TestProject } from 'vitest/node';
import { PICTURES } from './pictures';

declare module 'vitest' {
  interface ProvidedContext {
    dist: string;
  }
}

/** Builds the app and the test pages once for all journeys, in a temporary folder. */
export default async function setup(project: TestProject) {
  await rm(PICTURES, { recursive: true, force: true });
  const dist = await mkdtemp(join(process.cwd(), 'dist-test-'));
  // Vitest has set it to "test", with which Vite makes a development build.
  process.env.NODE_ENV = 'production';
  await build({ mode: 'test', logLevel: 'warn', build: { outDir: dist, emptyOutDir: true } });
  project.provide('dist', dist);
  return () => rm(dist, { recursive: true, force: true });
}
