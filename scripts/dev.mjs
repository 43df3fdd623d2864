// The client with live reload on port 4200, and the platform behind it.
import { spawn } from 'node:child_process';

// Without npx and a shell between, which would end alone and leave the server running.
const start = (script, args, env) =>
  spawn(process.execPath, [`node_modules/${script}`, ...args], {
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });

const children = [
  start('tsx/dist/cli.mjs', ['watch', '--clear-screen=false', 'platform/main.ts'], {
    PORT: '4201',
    CLIENT_ORIGIN: 'http://localhost:4200',
  }),
  start('@angular/cli/bin/ng.js', ['serve', '--port', '4200', '--proxy-config', 'scripts/dev-proxy.json'], {
    // Else it would offer another port when this one is taken.
    NG_FORCE_TTY: 'false',
  }),
];
// A moment later: Ctrl+C reaches them too, and a second signal would cut off how they end.
const end = () => {
  setTimeout(() => {
    for (const child of children) child.kill();
  }, 300).unref();
};
for (const child of children) {
  child.on('exit', (status) => {
    process.exitCode ??= status ?? 1;
    end();
  });
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, end);

// A signal to npm may end only the shell that it has started this with.
const parent = process.ppid;
setInterval(() => {
  if (process.ppid !== parent) end();
}, 500).unref();
