// The client with live reload on port 4200, and the platform behind it.
import { spawn } from 'node:child_process';

const start = (command, env) =>
  spawn(command, { shell: true, stdio: 'inherit', env: { ...process.env, ...env } });

const children = [
  start('npx tsx watch --clear-screen=false platform/main.ts', {
    PORT: '4201',
    CLIENT_ORIGIN: 'http://localhost:4200',
  }),
  start('npx ng serve --port 4200 --proxy-config scripts/dev-proxy.json'),
];
for (const child of children) {
  child.on('exit', (status) => {
    for (const other of children) other.kill();
    process.exitCode = status ?? 0;
  });
}
