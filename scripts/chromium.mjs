// Finds the browsers for the browser tests, installs them, or says what to install.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const ELSEWHERE = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
];
const SHELL = 'chromium-headless-shell';

function find(names, elsewhere = []) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = folders.flatMap((folder) => names.map((name) => join(folder, name)));
  return [...onPath, ...elsewhere].find((path) => existsSync(path));
}

function install(name) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log(`Installing ${name} for the browser tests ...`);
  const command = `apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq ${name}`;
  spawnSync(command, { stdio: ['ignore', 'ignore', 'inherit'], shell: true });
}

export function findChromium() {
  const look = () => process.env.CHROMIUM ?? find(NAMES, ELSEWHERE);
  if (!look()) install('chromium');
  const found = look();
  if (found) return found;
  console.error(
    'The browser tests need Chromium. Install it (on Debian: sudo apt-get install chromium), ' +
      'or set CHROMIUM to the path of a Chromium or Chrome.',
  );
  process.exit(1);
}

/** Chromium without its windows: most roads need no more, and it does half the work. Undefined where there is none. */
export function findHeadlessShell() {
  if (process.env.CHROMIUM) return undefined; // Whoever names a browser wants the tests to run in that one.
  if (!find([SHELL])) install(SHELL);
  return find([SHELL]);
}
