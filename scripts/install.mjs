// Before every command: brings what the project is built with up to the lock file, when it is not.
import { spawnSync } from 'node:child_process';
import { statSync } from 'node:fs';

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Vexlor needs Node.js 20.19 or newer; this is ${process.versions.node}.`);
  process.exit(1);
}

const changed = (path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0;

if (changed('package-lock.json') > changed('node_modules/.package-lock.json')) {
  console.log('Installing the packages of package-lock.json ...');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], { stdio: 'inherit', shell: true });
  if (status !== 0) {
    console.error('The packages could not be installed: npm says why above. It needs the npm registry.');
    process.exit(1);
  }
}
