import { execFileSync } from 'node:child_process';
import { chromium } from 'playwright-core';

/** Gives the browser a camera, which shows a moving pattern. */
export const CAMERA = '--use-fake-device-for-media-stream';

/** Starts Chromium from the path in the variable `CHROMIUM`, or the installed one. */
export const startBrowser = (...more: string[]) =>
  chromium.launch({
    // Without a graphics card its emulation costs more than it helps.
    args: ['--disable-gpu', '--disable-gpu-compositing', '--disable-software-rasterizer', ...more],
    executablePath:
      process.env.CHROMIUM ?? execFileSync('sh', ['-c', 'command -v chromium'], { encoding: 'utf8' }).trim(),
  });
