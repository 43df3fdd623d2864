import { JACKPOT_STAKE } from './games/jackpots';
import { startPlatform } from './server';
import { habitsByHand } from './tickets/by-hand';
import { inMoney } from './tickets/messages';

const port = Number(process.env.PORT ?? 4200);

try {
  const { origin, world } = await startPlatform({ port, control: process.argv.includes('--control') });
  const shown = process.env.CLIENT_ORIGIN ?? origin;
  console.log(`\nVexlor is on ${shown}\n`);
  console.log('Sign in as a demo player:');
  for (const player of world.accounts.players) {
    const { username, firstname, lastname } = player.info;
    const money = player.refusal ? 'is refused' : inMoney(player.balance);
    const tickets = player.sparseTickets ? ', whose tickets come without false flags and empty amounts' : '';
    console.log(
      `  name ${username}, password ${player.password}: ${firstname} ${lastname}, ${money}${tickets}`,
    );
  }
  console.log(`\n${habitsByHand}`);
  console.log(
    `In a jackpot game of the casino, a stake of ${String(JACKPOT_STAKE)} wins the bronze jackpot.`,
  );
  const { all } = world.tickets;
  console.log('\nAnybody can look these tickets up:');
  for (const [what, ticket] of [
    ['won', all.findLast(({ payout }) => payout && payout.win > 0)],
    ['open', all.findLast(({ state }) => state === 'open')],
  ] as const)
    if (ticket) console.log(`  code ${ticket.code}, PIN ${ticket.pin}: ${what}`);
  console.log(`\n${origin}/api/tags lists what outside tags were given.`);
  console.log('\nCtrl+C stops it.');
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${String(port)} is taken. Stop what uses it, or choose another: PORT=4300 npm start`);
  process.exitCode = 1;
}
