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
  // Some packages ask for a newer Node than they need here. Without this, npm would warn about each.
  run('npm ci --no-audit --no-fund --loglevel=error');
}

/** Looks for a browser that the journeys need, and installs it where that is possible. */
function needBrowser(name, variable, ...commands) {
  const isMissing = () => !process.env[variable] && !commands.some(onPath);
  if (isMissing() && process.getuid?.() === 0 && onPath('apt-get')) {
    try {
      run(`apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq ${commands[0]}`);
    } catch {
      console.error(`${name} could not be installed.`);
    }
  }
  if (!isMissing()) return;
  console.error(`The browser journeys need ${name}: install it, or name its path in ${variable}.`);
  process.exit(1);
}

if (process.argv.includes('--browser')) {
  needBrowser('Chromium', 'CHROMIUM', 'chromium');
  needBrowser('Firefox', 'FIREFOX', 'firefox-esr', 'firefox');
}
