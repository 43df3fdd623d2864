/*
 * Checks that the app gets over answers that fail and over a missing web socket. Both tests first
 * open a plain picture of the same origin, so that the failures, and the clock or the socket's
 * route, are in place before the app itself starts. After that, the first lets time pass and
 * presses nothing, while the second uses the button for another try.
 */
import { it } from 'vitest';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

it('fills by itself once the platform is back, for who came while a part of it was down', async () => {
  const page = await road.open('/assets/logo.svg');
  await page.clock.install();
  const down = ['/restapi/offer/en/bp', '/restapi/translate', '/zorb/getCasinoHomeRooms'];
  for (const path of down) await road.control('interfere', { path, status: 503 });
  await page.goto('/top-offer');
  await page.getByText('The matches did not load').waitFor();
  await road.control('behave');
  // Fires the timers of five seconds without the wait. No button is pressed before the odds, the
  // sports and the casino link appear, so the app must have asked again by itself.
  await page.clock.runFor(5000);
  await page.locator('wz-es-match-top wz-odd').first().waitFor();
  await page.getByRole('button', { name: 'Football' }).first().waitFor();
  await page.getByRole('link', { name: 'Casino' }).waitFor();
});

it('shows without a web socket what a bet has left, and a profile as soon as the accounts answer', async () => {
  const { address } = await road.player({ firstname: 'Vida', lastname: 'Moren', balance: 500 });
  // The stored slip brings the stake of 20 that is later taken from the balance of 500.
  const device = storedSlip(road.world, { ahead: 2, stake: 20 });
  const page = await road.open('/assets/logo.svg', { on: 'desktop', device });
  // Has to be set before the app is loaded, since a socket that is already open is not caught by
  // it.
  await page.routeWebSocket(/ws3/, (socket) => void socket.close());
  await road.control('interfere', { path: '/zorb/profile/iUserInfo', status: 503 });
  await page.goto(`/user-transactions${new URL(address).search}`);
  const profile = page.locator('wz-user-profile');
  await profile.getByText('This did not load').waitFor();
  // The web socket's next attempt asks for the same record, and could fill the profile before the button is pressed.
  await road.control('interfere', { path: '/zorb/profile/iUserInfo', delay: 2000 });
  await profile.getByRole('button', { name: 'Try again' }).click();
  await profile.getByText('Vida Moren').waitFor();

  await profile.getByText('500.00 EUR').waitFor();
  await page.getByRole('button', { name: 'Place bet' }).click();
  // 500 less the stake of 20. With the socket closed, the new balance has to come by another way.
  await profile.getByText('480.00 EUR').waitFor();
});
