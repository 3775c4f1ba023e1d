// Installs what is missing, so that `npm start` and `npm test` work on a fresh clone. Plain JavaScript: nothing is
// installed yet when it runs.
import { execFileSync, execSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';

const run = (command) => execSync(command, { stdio: 'inherit' });
const onPath = (name) => {
  try {
    return execFileSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' }).trim();
  } catch {
    return '';
  }
};

const installed = 'node_modules/.package-lock.json';
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) {
  run('npm ci --no-audit --no-fund');
}

const isMissing = (variable, ...names) => !process.env[variable] && !names.some(onPath);
const install = (name) => {
  if (process.getuid?.() !== 0 || !onPath('apt-get')) return;
  try {
    run(`apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq ${name}`);
  } catch {
    console.error(`${name} could not be installed.`);
  }
};

if (process.argv.includes('--browser')) {
  if (isMissing('CHROMIUM', 'chromium')) install('chromium');
  if (isMissing('CHROMIUM', 'chromium')) {
    console.error('The browser journeys need Chromium: install it, or name its path in CHROMIUM.');
    process.exit(1);
  }
  // Only one journey needs it, and says so where it is still missing.
  if (isMissing('FIREFOX', 'firefox-esr', 'firefox')) install('firefox-esr');
}
