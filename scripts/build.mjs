// Builds the client unless the last build is newer than everything it is made from.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const SOURCES = [
  'src',
  'angular.json',
  'ngsw-config.json',
  'package-lock.json',
  'tsconfig.json',
  'tsconfig.app.json',
];
const BUILT_FOR = '.cache/built-for';

function newest(path) {
  const stats = statSync(path);
  if (!stats.isDirectory()) return stats.mtimeMs;
  // The folder's own time tells of files that were removed.
  return Math.max(stats.mtimeMs, ...readdirSync(path).map((name) => newest(join(path, name))));
}

function hostOfLastBuild() {
  try {
    return readFileSync(BUILT_FOR, 'utf8');
  } catch {
    return '';
  }
}

// Where the phone app finds the platform. A browser asks the host that serves the client.
const host = process.env.PLATFORM_HOST ? new URL(process.env.PLATFORM_HOST).origin : '';

const built = statSync('dist/ngsw.json', { throwIfNoEntry: false })?.mtimeMs ?? 0;
if (Math.max(...SOURCES.map(newest)) > built || host !== hostOfLastBuild()) {
  console.log('Building the client ...');
  // Joins the many small files that are always loaded together: fewer requests, and they compress better.
  const env = { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: 'true' };
  // These take the place of those in angular.json.
  const constants = ['--define=global=globalThis', `--define=PLATFORM_HOST=${JSON.stringify(host)}`];
  const ng = ['node_modules/@angular/cli/bin/ng.js', 'build', ...constants];
  const { status } = spawnSync(process.execPath, ng, { stdio: 'inherit', env });
  if (status !== 0) process.exit(status ?? 1);
  mkdirSync('.cache', { recursive: true });
  writeFileSync(BUILT_FOR, host);
}
