/*
 * Tests the bet builder by playing the outside page's part: messages are dispatched as if they
 * came from the iframe, and the replies, the held bet and the requests are checked. Each test
 * opens the component first, since the helpers read the fixture that this creates. One group
 * covers a builder with its own stake and button, the other a builder whose bet is paid in from a
 * panel.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { settled } from '../../../../../testing/core';
import { answer, only, requests, sentSlip, service, start, told } from '../../../../../testing/pay-in';
import { parameters } from '../../../../../testing/ticket';
import { AppConfig } from '../../../../core/config/app-config';
import type { LiveMatchHeader } from '../../../../live/store/live-records';
import { BetBuilderComponent } from './bet-builder.component';

const ORIGIN = 'https://builder.example';
/**
 * The builder's id is the second part of externalId, 123, while the slip carries matchCode 7.
 */
const MATCH = { matchCode: 7, sport: 'S', externalId: 'BA_123_4' } as LiveMatchHeader;

let fixture: ComponentFixture<BetBuilderComponent>;
/**
 * Shared by the tests. Opening replaces its children, so the page of the test before is gone from
 * the document.
 */
const around = document.createElement('div');
const page = () => fixture.nativeElement as HTMLElement;
const text = () => page().textContent.replace(/\s+/g, ' ');
const tabs = () => [...page().querySelectorAll<HTMLButtonElement>('.tabs button')];
/**
 * Looked up on each call, because the tests compare the element before and after a step to see
 * whether the builder was loaded afresh.
 */
const frame = () => page().querySelector('iframe');
const press = async (selector: string) => {
  page().querySelector<HTMLButtonElement>(selector)?.click();
  await settled();
  await fixture.whenStable();
};

/**
 * Settings given by a test are spread last and so replace the defaults, even with undefined.
 */
async function open(icParams = {}, match = MATCH): Promise<void> {
  localStorage.clear();
  await start();
  // Emptied in place, as the array is shared with the helpers that fill it.
  told.length = 0;
  AppConfig.parameterValueMap = parameters({
    BET_MINIMALNA_UPLATA: 2,
    BET_MAKSIMALNA_UPLATA: 100,
    B_VALUTA: '€',
  });
  AppConfig.ccyForDisplay = '€';
  AppConfig.icParams = {
    allowedMessageOrigins: ORIGIN,
    exeBetBuilderEnabledMobile: 'true',
    exeBetBuilderWithTicket: 'true',
    exeBetBuilderWithTicketMobileURL: `${ORIGIN}/page`,
    ...icParams,
  };
  fixture = TestBed.createComponent(BetBuilderComponent);
  fixture.componentRef.setInput('liveMatch', match);
  // Ionic gives its page elements this class, and leavePage later sends the leave event to this
  // element.
  around.className = 'ion-page';
  around.replaceChildren(page());
  // An iframe has a contentWindow only while it is in the document, and the messages need one as
  // their source.
  document.body.append(around);
  await fixture.whenStable();
  // The second tab is the builder. Where none is offered there are no tabs, and the click is
  // skipped.
  tabs()[1]?.click();
  await fixture.whenStable();
}

/** What the builder gets for an answer. */
async function say(message: unknown, origin = ORIGIN): Promise<unknown[]> {
  const source = frame()?.contentWindow;
  const post = vi.fn();
  // Replaces postMessage on the very window that the event names as its source, so a reply is
  // recorded instead of sent. An empty result means that there was no reply at all.
  Object.defineProperty(source, 'postMessage', { value: post, configurable: true });
  window.dispatchEvent(new MessageEvent('message', { origin, data: message, source }));
  await settled();
  await fixture.whenStable();
  return post.mock.calls;
}

/**
 * The details come last and override the defaults: a Price of 9 alone still belongs to bet 1.
 */
const bet = (action: string, details: object) => ({
  action,
  body: { Home: 'Reds', Away: 'Blues', BetBuilder: { BetBuilderID: 1, Price: 2.5, ...details } },
});
/**
 * The outer array lists the calls and the inner one the arguments of a call, so this expects
 * exactly one reply, addressed to the builder's origin.
 */
const answered = (success: boolean) => [[{ success }, ORIGIN]];
const held = () => service.getTicket().betBuilder?.betBuilderData;

// The kind 'yes' is neither 'true' nor 'false', which counts as no builder. The count of 2 stands
// for the markets and the builder.
it.each([
  ['is set up', {}, MATCH, 2],
  ['has no page', { exeBetBuilderWithTicketMobileURL: undefined }, MATCH, 0],
  ['has no kind', { exeBetBuilderWithTicket: 'yes' }, MATCH, 0],
  ['is switched off', { exeBetBuilderEnabledMobile: 'false' }, MATCH, 0],
  ['does not know the match', {}, { ...MATCH, externalId: 'VX_123' }, 0],
])('offers the builder where it %s', async (_, icParams, match, count) => {
  await open(icParams, match);
  expect([tabs().length, fixture.componentInstance.isOpen()]).toEqual([count, count > 0]);
});

it('tells the builder the match, the limits that there are, and the language', async () => {
  await open();
  TestBed.inject(TranslateService).use('ba');
  await fixture.whenStable();
  // The time stamp differs from run to run, so it is cut out before the comparison.
  const address = frame()?.src.replace(/tmstmp=\d{13}&/, '');
  // The 123 comes from 'BA_123_4', the app's language ba is sent as bs, and the euro sign is
  // percent-encoded.
  expect(address).toBe(
    `${ORIGIN}/page?eid=123&clientID=clientId&sesionID=sessionId&language=bs&minPayIn=2&maxPayIn=100&currency=%E2%82%AC&device=MOBILE`,
  );
  AppConfig.parameterValueMap = {};
  service.sendBetBuilderNewTicket();
  await fixture.whenStable();
  expect(frame()?.src).not.toContain('PayIn');
});

describe('with a ticket of its own', () => {
  it.each([
    [2, true],
    [100, true],
    [1.99, false],
    [100.01, false],
    [undefined, false],
    [null, false],
    ['10', false],
    [Infinity, false],
  ])('asks for a bet of %s and hears %s', async (Stake, success) => {
    await open();
    // Both limits are allowed stakes: 2 and 100 pass, while 1.99 and 100.01 are refused.
    expect(await say(bet('PlaceBet', { Stake }))).toEqual(answered(success));
    expect(requests('saveTicket')).toHaveLength(success ? 1 : 0);
    // A finite stake outside the limits is still written to the ticket. Infinity, text and missing
    // stakes leave it undefined.
    expect(service.getTicket().payin).toBe(Number.isFinite(Stake) ? Stake : undefined);
  });

  it('places one of two bets at once, as it came, and may ask again after a refusal', async () => {
    await open();
    // The extra field with a null in it checks that the body is passed on unchanged.
    const first = bet('PlaceBet', { Stake: 10, More: [null] });
    expect(await say(first)).toEqual(answered(true));
    // The first bet is still unanswered, so the second is refused and changes neither the held bet
    // nor the stake of 10.
    expect(await say(bet('PlaceBet', { Stake: 20 }))).toEqual(answered(false));
    expect([held(), service.getTicket().payin]).toEqual([first.body, 10]);
    const request = only('saveTicketForUser');
    expect(sentSlip(request)).toMatchObject({ betBuilderData: first.body, payin: 10, matchCode: 7 });

    const before = frame();
    await answer(request, { payInResponse: 'REFUSED', message: 'No' });
    // A refusal keeps both the bet and the frame, so the builder isn't loaded again and can ask
    // once more.
    expect([told.at(-1), held(), frame()]).toEqual(['error: No', first.body, before]);
    expect(await say(bet('PlaceBet', { Stake: 20 }))).toEqual(answered(true));
  });

  it('does nothing for other origins, other actions and whatever holds no bet', async () => {
    await open();
    const stake = service.getTicket().payin;
    const place = bet('PlaceBet', { Stake: 10 });
    expect(await say(place, 'https://evil.example')).toEqual([]);
    // Five bodies without a bet, under the action that would place one. They get no reply, not
    // even a refusal.
    const empty = [undefined, null, 'PlaceBet', 5, {}].map((body) => ({ action: 'PlaceBet', body }));
    for (const message of [null, 'PlaceBet', bet('AddBet', { Stake: 10 }), ...empty])
      expect(await say(message)).toEqual([]);
    expect([held(), service.getTicket().payin, requests('saveTicket')]).toEqual([undefined, stake, []]);
  });
});

describe('with a panel', () => {
  beforeEach(() => open({ exeBetBuilderWithTicket: 'false' }));

  it('shows the bet that the builder describes, and what it wins', async () => {
    // The null and the selection without a name stand beside a full one, which must still be
    // shown.
    const Selections = [{ MarketName: 'Goals', SelectionName: 'Over', Line: 2.5 }, null, { MarketName: 'X' }];
    // An update before any bet was added is not taken up, so the hint stays.
    await say(bet('UpdateBet', {}));
    expect(text()).toContain('l_ticket.info_message');
    await say(bet('AddBet', { Selections }));
    // The stake of 10 at the price of 2.5 wins the 25.00 expected below.
    service.payInChange('10');
    await fixture.whenStable();
    for (const shown of ['Reds – Blues', 'Goals Over (2.5)', '2.50', '25.00 €'])
      expect(text()).toContain(shown);

    // Bet 2 isn't the held one, so the win stays at 25.00. The next update names bet 1, and 10
    // times 1.1 gives 11.00.
    await say(bet('UpdateBet', { BetBuilderID: 2, Price: 9 }));
    expect(text()).toContain('25.00 €');
    await say(bet('UpdateBet', { Price: 1.1 }));
    expect(text()).toContain('11.00 €');
    // Without a price the bet stays but can't be placed.
    await say(bet('UpdateBet', { Price: null }));
    expect(page().querySelector<HTMLButtonElement>('.place')?.disabled).toBe(true);

    const before = frame();
    await press('.remove');
    // Removing the bet also replaces the frame, so the builder starts without its old selection.
    expect([held(), text().includes('l_ticket.info_message'), frame() === before]).toEqual([
      undefined,
      true,
      false,
    ]);
  });

  it('pays the bet in, takes what the builder says meanwhile after a refusal, and starts afresh once placed', async () => {
    await say(bet('AddBet', {}));
    await press('.place');
    // Pressed again while the first request is open: a single request must come of it.
    await press('.place');
    const request = only('saveTicketForUser');
    await say(bet('AddBet', { BetBuilderID: 2 }));
    await say(bet('UpdateBet', { BetBuilderID: 2, Price: 3 }));
    // The bet being paid in stays while its answer is awaited. What the builder said meanwhile
    // takes its place only after the refusal, with the later price of 3.
    expect(held()).toMatchObject({ BetBuilder: { BetBuilderID: 1 } });
    await answer(request, { payInResponse: 'REFUSED', message: 'No' });
    await fixture.whenStable();
    expect(held()).toMatchObject({ BetBuilder: { BetBuilderID: 2, Price: 3 } });

    const before = frame();
    await press('.place');
    // Said during a pay-in that succeeds, so it is dropped: afterwards no bet is held and the
    // frame is new.
    await say(bet('UpdateBet', { BetBuilderID: 2, Price: 4 }));
    await answer(only('saveTicketForUser'), { payInResponse: 'ACCEPTED', message: 'Yes' });
    await fixture.whenStable();
    expect([told.at(-1), held(), frame() === before]).toEqual(['success: Yes', undefined, false]);
  });

  // The rows hold functions because the fixture exists only once beforeEach has run.
  it.each([
    ['goes back to the markets', () => tabs()[0]?.click()],
    ['leaves the page, which nobody redraws from then on', leavePage],
  ])('drops the bet when the player %s', async (_, leave) => {
    await say(bet('AddBet', {}));
    leave();
    await settled();
    expect([held(), frame()]).toEqual([undefined, null]);
  });

  function leavePage(): void {
    // A detached view is no longer redrawn from outside, so the frame disappears only if the
    // component itself redraws on leaving.
    fixture.changeDetectorRef.detach();
    around.dispatchEvent(new Event('ionViewWillLeave'));
  }
});
