// Builds the client unless the last build is newer than everything it is made from.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { basename, dirname, join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { build as esbuild } from 'esbuild';

const START_PAGE = '.cache/index.html';
const KIT_INDEX = '.cache/kit-index.js';

const SOURCES = [
  'src',
  'platform/texts',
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

/** Writes a page with a script of its own in the place of the comment that names it. */
async function writePage(page, script, target) {
  const { outputFiles } = await esbuild({
    entryPoints: [script],
    bundle: true,
    write: false,
    format: 'iife',
    minify: true,
    target: 'es2022',
    define: { PLATFORM_HOST: '""', GOOGLE_MAPS_API_KEY: '""' }, // The phone app asks by itself.
  });
  const source = readFileSync(page, 'utf8');
  const place = `<!-- ${basename(script, '.ts')} -->`;
  if (!source.includes(place)) throw new Error(`${page} has no place for ${script}`);
  mkdirSync(dirname(target), { recursive: true });
  writeFileSync(
    target,
    source.replace(place, () => `<script type="module">${outputFiles[0].text}</script>`),
  );
}

const KIT = 'node_modules/@ionic/core/components';

/**
 * The index of the UI kit, without its animations and gestures. Nobody here asks it for them, but the bundler would put
 * all that it names into the first download.
 */
function writeKitIndex() {
  const index = readFileSync(`${KIT}/index.js`, 'utf8');
  const isUnused = /\b(\w+TransitionAnimation|createAnimation|createGesture|IonicSafeString)\b/;
  const exported = index.match(/export\{[^}]*\}from"[^"]*";/g).filter((line) => !isUnused.test(line));
  writeFileSync(KIT_INDEX, exported.join('\n').replaceAll('"./', `"${resolve(KIT)}/`));
}

/** An update of a library may move a file that we replace, and Angular's build would say nothing. */
function checkReplacements() {
  const { projects } = JSON.parse(readFileSync('angular.json', 'utf8'));
  const { fileReplacements } = projects.vexlor.architect.build.configurations.production;
  const missing = fileReplacements.find(({ replace }) => !existsSync(replace));
  if (missing) throw new Error(`angular.json replaces ${missing.replace}, which is not there any more`);
}

/** Packs the files for good, as no server has the time to do for each visitor. */
async function compress() {
  const names = readdirSync('dist').filter((name) => /\.(js|css|html)$/.test(name));
  const pack = promisify(brotliCompress);
  await Promise.all(
    names.map(async (name) => writeFile(`dist/${name}.br`, await pack(await readFile(`dist/${name}`)))),
  );
}

function settingsOfLastBuild() {
  try {
    return readFileSync(BUILT_FOR, 'utf8');
  } catch {
    return '';
  }
}

/** Where the phone app finds the platform. A browser asks the host that serves the client. */
function platformHost() {
  const given = process.env.PLATFORM_HOST;
  if (!given) return '';
  const { protocol, href, origin } = URL.canParse(given) ? new URL(given) : {};
  if (protocol === 'https:' && href === `${origin}/`) return origin;
  console.error(
    `PLATFORM_HOST is "${given}", and must be like https://m.example.com: with https://, and no path.`,
  );
  process.exit(1);
}

const host = platformHost();
const constants = { PLATFORM_HOST: host, GOOGLE_MAPS_API_KEY: process.env.GOOGLE_MAPS_API_KEY ?? '' };
const settings = JSON.stringify(constants);

const built = statSync('dist/ngsw.json', { throwIfNoEntry: false })?.mtimeMs ?? 0;
if (Math.max(...SOURCES.map(newest)) > built || settings !== settingsOfLastBuild()) {
  console.log('Building the client ...');
  mkdirSync('.cache', { recursive: true });
  writeKitIndex();
  checkReplacements();
  // Asks for the first data while the client itself is downloaded.
  await writePage('src/index.html', 'src/app/first-requests.ts', START_PAGE);
  // Joins the many small files that are always loaded together: fewer requests, and they compress better.
  const env = { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: 'true' };
  // These take the place of those in angular.json.
  const defined = Object.entries(constants).map(
    ([name, value]) => `--define=${name}=${JSON.stringify(value)}`,
  );
  const ng = ['node_modules/@angular/cli/bin/ng.js', 'build', '--index', START_PAGE];
  ng.push('--define=global=globalThis', ...defined);
  const { status } = spawnSync(process.execPath, ng, { stdio: 'inherit', env });
  if (status !== 0) process.exit(status ?? 1);
  // Every web server finds it under the name of its folder.
  const player = 'src/app/live/stats-perform/native-page';
  await writePage(`${player}.html`, `${player}.ts`, 'dist/assets/external/stats-perform-native/index.html');
  await compress();
  writeFileSync(BUILT_FOR, settings);
}
