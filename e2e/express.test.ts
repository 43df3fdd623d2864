/*
 * Drives the express ticket through a browser, once per kind of screen: an odd is picked, the slip
 * turns it into a ticket with a code, and that code leads back to it in the list. The world behind
 * the server is read directly for the kick-off and the clock, so that time can be moved past the
 * match instead of waited for.
 */
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

it.each(['phone', 'desktop'] as const)(
  'writes an express ticket on the %s without an account, finds it again and lets it expire',
  async (on) => {
    const page = await road.open('/top-offer', { on });
    const kickOff = road.world.offer.top()[0]?.kickOff ?? 0;
    const openSlip = async () => {
      if (on === 'phone') await page.locator('wz-nav-bottom nav button').click();
    };
    const odd = page.locator('wz-es-match-top').first().locator('wz-odd button').first();
    await odd.click();
    // The press counts only once the same button reports itself pressed; opening the slip earlier
    // could find it still empty.
    await odd.and(page.locator('[aria-pressed=true]')).waitFor();
    await openSlip();
    await page.getByRole('button', { name: 'EXPRESS', exact: true }).click();

    const confirmation = page.locator('wz-express-ticket-confirm');
    await confirmation.getByText('Your Vexlor ticket is ready. Pay it at any counter').waitFor();
    const code = (await confirmation.locator('strong').textContent()) ?? '';
    expect(code).toMatch(/^X\d+$/);
    await confirmation.getByRole('button', { name: 'OK' }).click();
    await confirmation.waitFor({ state: 'detached' });

    await openSlip();
    await page.getByRole('button', { name: 'Express tickets' }).click();
    await page.waitForURL('**/express-tickets');
    await page.getByText(code).click();
    const ticket = page.locator('wz-played-ticket');
    await ticket.locator('wz-played-match').waitFor();
    await ticket.getByRole('img', { name: code }).waitFor();
    await page.getByRole('button', { name: code }).click();
    await ticket.waitFor({ state: 'detached' });

    // The jump takes a distance, not a moment: a kick-off 600,000 ms ahead gives 601,000, one
    // second past the start.
    await road.control('jump', { milliseconds: kickOff - road.world.clock.now() + 1000 });
    await page.reload();
    await page.getByText('No express tickets').waitFor();
  },
);
