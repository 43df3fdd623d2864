/*
 * Starts the platform from the command line and prints its address and the hints of its areas. A
 * taken port ends in a message and exit code 1; other errors are thrown on.
 */
import * as areas from './areas';
import type { Area } from './routing';
import { startPlatform } from './server';

const port = Number(process.env.PORT ?? 4200);

try {
  const { origin, world } = await startPlatform({ port, control: process.argv.includes('--control') });
  // This changes the printed address alone; the hints below still get the platform's own origin.
  const shown = process.env.CLIENT_ORIGIN ?? origin;
  console.log(`\nVexlor is on ${shown}\n`);
  // Modules list what they export by name, so the demo players of "accounts" come first.
  for (const { byHand } of Object.values<Area>(areas)) if (byHand) console.log(`${byHand(world, origin)}\n`);
  console.log('Ctrl+C stops it.');
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${String(port)} is taken. Stop what uses it, or choose another: PORT=4300 npm start`);
  process.exitCode = 1;
}
