/*
 * Tests the bar below the slip, with its buttons for paying in, for a free bet and for a gift,
 * against the real ticket service. Only the last step, the pay-in, is replaced by a spy that
 * records what would be sent. Each test starts with `open`, which signs a player in, puts two
 * matches on the slip and draws the bar. The stream of gifts and the list of routes belong to the
 * whole file and are carried from test to test.
 */
import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { esMatch } from '../../../testing/offer';
import { parameters } from '../../../testing/ticket';
import { Overlays } from '../../core/overlays/overlays.service';
import { PlatformTime } from '../../core/platform-time';
import { AuthStateService } from '../../core/session/auth-state.service';
import { PayInParts } from '../pay-in/pay-in-parts.service';
import { PayInService } from '../pay-in/pay-in.service';
import { TICKET_GIFTS, TicketGift } from '../ticket-gift';
import { TicketService } from '../ticket.service';
import { NavbarBottomTicketComponent } from './navbar-bottom-ticket.component';

/**
 * Fits the slip of `open`, where two odds of 2 multiply to 4, above the minimum of 3.
 */
const gift: TicketGift = {
  uuid: 'gift',
  status: 'ACTIVATED',
  giftType: 'BT',
  amount: 7,
  minTotalOdd: 3,
  matchCode: null,
  leagueId: null,
};

/**
 * A BehaviorSubject hands its latest value to whoever subscribes, so a bar drawn later still gets
 * the gift.
 */
const gifts = new BehaviorSubject([gift]);

class Gifts {
  getGiftsAsObservable = () => gifts;
}

/**
 * The sign-in test expects this list to hold '/login' and nothing else, so a navigation in an
 * earlier test would make it fail.
 */
const routes: unknown[] = [];

async function open() {
  startClient(
    {
      parameterValueMap: parameters({
        BET_MAX_BROJ_UTAKMICA: 9,
        BET_MINIMALNA_UPLATA: 1,
        BONUS_PARAMETERS: '2#1#0#2#10',
        ZORB_DEFAULT_PAYIN: 5,
      }),
    },
    [
      Gifts,
      { provide: TICKET_GIFTS, useValue: () => Promise.resolve(Gifts) },
      { provide: Overlays, useValue: { toast: () => undefined } },
      { provide: MenuController, useValue: { close: () => Promise.resolve(true) } },
      { provide: NavController, useValue: { navigateForward: (route: string) => routes.push(route) } },
    ],
  );
  const authState = TestBed.inject(AuthStateService);
  void authState.saveToken('token', null, null, null);
  const tickets = TestBed.inject(TicketService);
  // Takes the four choices of an order without its ticket, so that tests can compare short lists.
  const saveTicket = vi.fn();
  vi.spyOn(TestBed.inject(PayInService), 'saveTicket').mockImplementation((_, order) => {
    saveTicket(order.freeBet, order.acceptChanges, order.betBuilder, order.giftUuid);
    return Promise.resolve();
  });
  for (const matchCode of [1, 2]) {
    // The kick-off is an hour ahead, so that both matches can be bet on until a test moves the
    // platform's clock.
    const match = esMatch({ matchCode, kickOffTime: Date.now() + 3_600_000 });
    tickets.addPrematchTipToTicket(1, 2, null, match, null);
  }
  // The component loads them ahead, which must have ended before the test does.
  await TestBed.inject(PayInParts).load();
  const fixture = TestBed.createComponent(NavbarBottomTicketComponent);
  await settled();
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // Finds a button by a part of its text, here the translation key. Undefined means that no such
  // button is drawn.
  const button = (text: string) =>
    [...element.querySelectorAll('button')].find(({ textContent }) => textContent.includes(text));
  const field = () => element.querySelector<HTMLInputElement>('input');
  // Several taps follow each other without a pause, as in a double tap. A button that is missing
  // is passed over silently, so the expectations after it have to notice.
  const tap = async (text: string, times = 1) => {
    for (let time = 0; time < times; time++) button(text)?.click();
    await settled();
    await fixture.whenStable();
  };
  return { authState, tickets, saveTicket, fixture, button, field, tap };
}

it('locks the stake while a gift pays it, and lets it go when the gift stops fitting', async () => {
  const { tickets, saveTicket, fixture, button, field, tap } = await open();
  await tap('gift_ticket');
  // The stake is the gift's amount of 7 instead of the default of 5.
  expect([tickets.getTicket().payin, field()?.disabled, button('FREEBET')?.disabled]).toEqual([
    7,
    true,
    true,
  ]);
  // A new object with the same content: the choice of the gift must outlast it.
  gifts.next([{ ...gift }]); // Loaded again, as after any news of the player's gifts.
  await fixture.whenStable();
  // Two taps, but one order: the second falls into the pay-in that is still running.
  await tap('l_ticket.place_bet', 2);
  expect(saveTicket.mock.calls).toEqual([[false, true, false, 'gift']]);

  tickets.payInChange(50); // As when another slip is selected.
  await tap('l_ticket.place_bet');
  expect([saveTicket.mock.lastCall, field()?.disabled]).toEqual([[false, true, false, null], false]);
  await tap('gift_ticket');
  expect([tickets.getTicket().payin, field()?.disabled]).toEqual([7, true]);

  // Takes tip 1 off match 2. The total odd falls from 4 to 2, below the gift's minimum of 3, so
  // its button goes and the stake is free again.
  tickets.removeTip(2, 1);
  await fixture.whenStable();
  expect([button('gift_ticket'), field()?.disabled]).toEqual([undefined, false]);
  await tap('l_ticket.place_bet');
  expect(saveTicket.mock.lastCall).toEqual([false, true, false, null]);
});

it('holds the slip from the tap on, before it is known whose it is', async () => {
  const { tickets, saveTicket, button } = await open();
  // Not awaited, so the two edits below meet a slip that is already locked. Both are dropped: the
  // stake stays at 5 instead of 50 or that of a new slip.
  button('l_ticket.place_bet')?.click();
  tickets.payInChange(50);
  tickets.newTicket();
  expect([tickets.getTicket().payin, tickets.saveTicketInProgress]).toEqual([5, true]);
  await settled();
  expect([saveTicket.mock.calls.length, tickets.saveTicketInProgress]).toEqual([1, false]);
});

it('lets a slip without a stake be played, which tells what is missing, and leads visitors to the sign-in', async () => {
  const { authState, tickets, saveTicket, fixture, button, tap } = await open();
  tickets.payInChange('');
  await fixture.whenStable();
  expect(button('l_ticket.place_bet')?.disabled).toBe(false);
  // Without a token the player is signed out, and the same button leads to the sign-in without
  // sending an order.
  await authState.saveToken(null, null, null, null);
  await tap('l_ticket.place_bet');
  expect([routes, saveTicket.mock.calls]).toEqual([['/login'], []]);

  // An empty slip, unlike one without a stake, does disable the buttons.
  tickets.newTicket();
  await fixture.whenStable();
  expect([button('l_ticket.place_bet')?.disabled, button('FREEBET')?.disabled]).toEqual([true, true]);
});

it('takes no bet while a match cannot be bet on, and moves nothing', async () => {
  const { tickets, fixture, button } = await open();
  // Counts the paragraphs of the bar. The same number before and after means that the reason for
  // the block has pushed nothing down.
  const rows = () => (fixture.nativeElement as HTMLElement).querySelectorAll('p').length;
  expect([rows(), button('l_ticket.place_bet')?.disabled]).toEqual([1, false]);
  // Moves the platform's clock to the kick-off or just past it, as `open` set that time a moment
  // earlier.
  TestBed.inject(PlatformTime).learn(Date.now() + 3_600_000);
  await settled();
  await fixture.whenStable();
  expect([rows(), button('l_ticket.place_bet')?.disabled, button('FREEBET')?.disabled]).toEqual([
    1,
    true,
    true,
  ]);
  // A missing stake leaves the button enabled on an open slip, but must not do so here.
  tickets.payInChange('');
  await fixture.whenStable();
  expect(button('l_ticket.place_bet')?.disabled).toBe(true);
});
