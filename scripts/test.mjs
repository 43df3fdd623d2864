// Runs every check. Those that need nothing from each other run side by side; each prints when it ends.
import { spawn } from 'node:child_process';
import { findChromium, findHeadlessShell } from './chromium.mjs';

/**
 * Looked up before any check starts, as findChromium ends the process when there is none.
 */
const CHROMIUM = findChromium();
const HEADLESS_SHELL = findHeadlessShell() ?? CHROMIUM;

/**
 * Resolves to whether the command ended with status 0 and does not reject on a failed one, so the
 * other checks run on to their end. The output is held back and printed whole, and only on
 * failure, or checks running side by side would mix their lines.
 */
function run(name, command) {
  const started = Date.now();
  return new Promise((resolve) => {
    const child = spawn(command, { shell: true, env: { ...process.env, CHROMIUM, HEADLESS_SHELL } });
    const output = [];
    child.stdout.on('data', (chunk) => output.push(chunk));
    child.stderr.on('data', (chunk) => output.push(chunk));
    child.on('close', (status) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1);
      console.log(`${status === 0 ? 'passed' : 'FAILED'}  ${name}  (${seconds} s)`);
      // Joined before decoding, as a chunk may end within a character.
      if (status !== 0) console.log(Buffer.concat(output).toString());
      resolve(status === 0);
    });
  });
}

/**
 * The browser tests wait for the build; after a failed one its false stands for both.
 */
const results = await Promise.all([
  run('lint', 'npm run --silent lint'),
  run('types', 'npm run --silent types'),
  run('unit tests', 'npx ng test'),
  run('build', 'node scripts/build.mjs').then(
    (built) => built && run('platform and browser tests', 'npx vitest run --config e2e/vitest.config.ts'),
  ),
]);
process.exit(results.every(Boolean) ? 0 : 1);
