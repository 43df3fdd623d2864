// Builds the client unless the last build is newer than everything it is made from.
import { spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

const SOURCES = [
  'src',
  'angular.json',
  'ngsw-config.json',
  'package-lock.json',
  'tsconfig.json',
  'tsconfig.app.json',
];

function newest(path) {
  const stats = statSync(path);
  if (!stats.isDirectory()) return stats.mtimeMs;
  // The folder's own time tells of files that were removed.
  return Math.max(stats.mtimeMs, ...readdirSync(path).map((name) => newest(join(path, name))));
}

const built = statSync('dist/ngsw.json', { throwIfNoEntry: false })?.mtimeMs ?? 0;
if (Math.max(...SOURCES.map(newest)) > built) {
  console.log('Building the client ...');
  // Joins the many small files that are always loaded together: fewer requests, and they compress better.
  const env = { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: 'true' };
  const { status } = spawnSync('npx', ['ng', 'build'], { stdio: 'inherit', shell: true, env });
  process.exit(status ?? 1);
}
