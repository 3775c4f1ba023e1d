import { execFileSync } from 'node:child_process';
import { chromium } from 'playwright-core';

/**
 * Starts Chromium from the path in the variable `CHROMIUM`, or the installed one. A film is what its camera sees: a file
 * with JPEG pictures one after another, read each time the camera is turned on.
 */
export const startBrowser = (film?: string) =>
  chromium.launch({
    args: [
      // Without a graphics card its emulation costs more than it helps.
      ...['--disable-gpu', '--disable-gpu-compositing', '--disable-software-rasterizer'],
      ...(film ? ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`] : []),
    ],
    executablePath:
      process.env.CHROMIUM ?? execFileSync('sh', ['-c', 'command -v chromium'], { encoding: 'utf8' }).trim(),
  });
