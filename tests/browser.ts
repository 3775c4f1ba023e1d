import { execFileSync } from 'node:child_process';
import { type Browser, chromium, firefox } from 'playwright-core';

/** Gives the browser a camera, which shows a moving pattern. */
export const CAMERA = '--use-fake-device-for-media-stream';

/** The path in the variable, or else of the first command that is installed. */
function pathOf(name: string, variable: string, ...commands: string[]) {
  const look = commands.map((command) => `command -v ${command}`).join(' || ');
  const path = process.env[variable] ?? execFileSync('sh', ['-c', `${look} || true`], { encoding: 'utf8' }).trim();
  if (!path) throw new Error(`This journey needs ${name}: install it, or name its path in ${variable}.`);
  return path;
}

/** What Playwright itself works with, behind its public interface. */
const behind = (own: object) => (own as { _connection: { toImpl: (own: object) => unknown } })._connection.toImpl(own);

/**
 * For each page Chromium also loads two of its own, which suggest addresses. Nobody sees them here, and they take more time
 * than an empty page. Chromium heeds only the last list of what is turned off, so this one starts with Playwright's.
 */
function withoutSuggestions() {
  const playwright = behind(chromium) as { _innerDefaultArgs: (options: object) => string[] };
  const turnedOff = playwright._innerDefaultArgs({}).find((each) => each.startsWith('--disable-features='))!;
  return `${turnedOff},WebUIOmniboxPopup,WebUIOmniboxAimPopup`;
}

/** Starts Chromium from the path in the variable `CHROMIUM`, or the installed one. */
export const startBrowser = (...more: string[]) =>
  chromium.launch({
    // Without a graphics card its emulation costs more than it helps.
    args: [
      '--disable-gpu',
      '--disable-gpu-compositing',
      '--disable-software-rasterizer',
      withoutSuggestions(),
      ...more,
    ],
    executablePath: pathOf('Chromium', 'CHROMIUM', 'chromium'),
  });

/** Starts Firefox from the path in the variable `FIREFOX`, or the installed one. */
export async function startFirefox(): Promise<Browser> {
  const browser = await firefox.launch({
    // An ordinary Firefox, not one that was built for Playwright.
    channel: 'moz-firefox',
    executablePath: pathOf('Firefox', 'FIREFOX', 'firefox-esr', 'firefox'),
  });
  // Playwright chooses light or dark for each new phone, and gives up where Firefox doesn't know that command yet. There
  // is no public way to leave it out.
  const { _browserSession: session } = behind(browser) as { _browserSession: Session };
  const send = session.send.bind(session);
  session.send = async (command, parameters) =>
    command === 'emulation.setMediaFeaturesOverride' ? {} : send(command, parameters);
  return browser;
}

interface Session {
  send: (command: string, parameters: unknown) => Promise<unknown>;
}
