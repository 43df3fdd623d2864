/*
 * Pays in a suggested ticket and shares it in the arena, a page shown in an iframe, then checks
 * what the arena is told about the player. `playSuggestion` prepares the sharing tests: it returns
 * the page, the ticket and the session values, which must not turn up in the post. `openPlayed`
 * finds the ticket again through its notification, so it needs a ticket that has been placed. What
 * arrives is checked in the requests, in the iframe and in the road's world.
 */
import type { Page, Request } from 'playwright-core';
import { expect, it } from 'vitest';
import type { ITicket } from '../src/app/played-tickets/played-ticket';
import { Road } from './road';

const road = new Road();

const arena = (page: Page) => page.frameLocator('wz-tiket-arena iframe');
const told = (page: Page, text: string) => page.getByRole('alertdialog').getByText(text);

interface Played {
  page: Page;
  /**
   * The suggestion as the home page received it, but with the code of the ticket that was paid in.
   */
  ticket: ITicket;
  /** The values of the player's session. */
  session: string[];
}

/** A player who has paid in the first suggestion of the home page. */
async function playSuggestion(on: 'phone' | 'desktop' = 'phone'): Promise<Played> {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(address, { on });
  const [reply] = await Promise.all([
    page.waitForResponse(/getTicketTemplates/),
    page.locator('wz-ticket-suggestions').waitFor(),
  ]);
  const [{ ticket }] = (await reply.json()) as [{ ticket: ITicket }];
  await page.locator('wz-ticket-suggestions').getByRole('button').first().click();
  // On the phone the slip has to be opened first; the desktop goes straight to the button that
  // places the bet.
  if (on === 'phone') await page.locator('.slip-button').click();
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page.locator('wz-ticket-alert').getByText('is placed').waitFor();
  const [placed] = road.world.tickets.of(road.world.accounts.named(username));
  // The placed matches must be the suggested ones in the same order, so that a test may use the
  // suggestion's matches to settle the placed ticket.
  const codes = placed?.slip.systems[0]?.matches.map(({ fixture }) => fixture.matchCode);
  expect(codes).toEqual(ticket.ticketStatusSystem[0]?.ticketStatusMatch.map(({ code }) => code));
  return {
    page,
    ticket: { ...ticket, code: placed?.code ?? '' },
    session: [...new URL(address).searchParams.values()],
  };
}

async function openPlayed(page: Page): Promise<void> {
  await page.goto('/home');
  await page.getByRole('button', { name: /Notifications/ }).click();
  await page.getByRole('button', { name: 'is placed' }).click();
}

it.each(['phone', 'desktop'] as const)(
  'shares a suggested ticket once it is paid in, on the %s',
  async (on) => {
    const { page, ticket, session } = await playSuggestion(on);
    const posts: Request[] = [];
    // Listens before the first press, so that each post is counted. The double click below must
    // still give just one, which leaves `others` empty.
    page.on('request', (request) => {
      if (request.url().includes('/arena/posts') && request.method() === 'POST') posts.push(request);
    });
    await page.getByRole('button', { name: 'Share in the arena' }).click();
    await page.getByRole('textbox', { name: 'Why this ticket?' }).fill('Strong at home');
    await page.getByRole('button', { name: 'Share ticket' }).dblclick();
    await told(page, 'Your ticket is in the arena').waitFor();
    await page.getByRole('button', { name: 'Open the arena' }).click();
    await arena(page)
      .getByRole('listitem')
      .filter({ hasText: ticket.code })
      .getByText('Strong at home')
      .waitFor();
    expect(await page.locator('ion-modal, ion-menu.show-menu').count()).toBe(0);

    const [post, ...others] = posts;
    expect(others).toEqual([]);
    // Address, headers and body become one string, so a session value is found wherever it sits.
    // `allHeaders` also covers the cookies. The text found first proves that the body was really
    // read.
    const sent = JSON.stringify([post?.url(), await post?.allHeaders(), post?.postData()]);
    expect(sent).toContain('Strong at home');
    expect(sent).not.toMatch(/token|tkn|cstamp|cookie/i);
    for (const value of session) expect(sent).not.toContain(value);

    await page.goBack();
    await openPlayed(page);
    // The same ticket a second time: the dialog now says that it is in the arena already.
    await page.getByRole('button', { name: 'Share in the arena' }).click();
    await page.getByRole('button', { name: 'Share ticket' }).click();
    await told(page, 'in the arena already').waitFor();
  },
);

it('shares a won ticket with one tap, and says so when the line is dead', async () => {
  const { page, ticket } = await playSuggestion();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await openPlayed(page);
  await page.getByRole('button', { name: 'Share in the arena' }).click();
  await page.getByRole('textbox', { name: 'Why this ticket?' }).fill('Strong at home');
  // Cuts off the browser while the road keeps running, so the post fails on its way.
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'Share ticket' }).click();
  await told(page, 'could not share').waitFor();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  // What was written waits for another try.
  expect(await page.getByRole('textbox', { name: 'Why this ticket?' }).inputValue()).toBe('Strong at home');
  await page.context().setOffline(false);
  await page.locator('wz-share-ticket-modal').getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Close' }).last().click();

  // Each match ends 2:0, after which the ticket counts as won and offers to share the win.
  for (const { code: matchCode } of ticket.ticketStatusSystem[0]?.ticketStatusMatch ?? [])
    await road.control('endMatch', { matchCode, home: 2, away: 0 });
  await page.getByRole('button', { name: 'is placed' }).click();
  await page.getByRole('button', { name: 'Share this win' }).click();
  await told(page, 'Your ticket is in the arena').waitFor();
  // The new post is expected at the front of the list.
  expect(road.world.arena.posts[0]).toMatchObject({ ticket_id: ticket.code, category: 3 });
});

it('tells the arena of the session only while the player is signed in', async () => {
  const { address } = await road.player({ firstname: 'Vida' });
  const page = await road.open(address, { on: 'desktop' });
  await page.locator('wz-ticket-suggestions').waitFor();
  // `%26` and `%3D` stand for `&` and `=`, so `ticketId` is the single value `700&locale=sr` and
  // no `locale` parameter of its own. The arena must still greet the player in English.
  await page.goto('/tiket-arena?ticketId=700%26locale%3Dsr');
  await arena(page).getByText('signed in as Vida').waitFor();
  await arena(page).locator('body[data-told*=sessionId]').waitFor();

  await page.getByRole('button', { name: 'Vida' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('button', { name: 'Sign in' }).waitFor();
  // Signing out must also take away a frame whose address still carries the session, before the
  // arena is opened anew as a visitor.
  await expect.poll(() => page.locator('iframe[src*=sessionId]').count()).toBe(0);
  await page.goto('/tiket-arena');
  await arena(page).getByText('as a visitor').waitFor();
});
