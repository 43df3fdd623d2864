/*
 * Runs saveExpressTicket() against a fake HTTP backend with a slip of three matches. The alert
 * stub writes what the player would be told into one list, so the tests can compare the messages
 * with what is left on the slip and in the device's ticket list. The helper write() sends the slip
 * once and lets the test answer the request.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { startClient } from '../../../testing/core';
import { parameters, ticketMatch } from '../../../testing/ticket';
import { DeviceStore } from '../../core/device/device-store';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import { PayInParts } from '../pay-in/pay-in-parts.service';
import { ticketOf } from '../slip/edits';
import { getMatchesAsArray } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { ExpressPayInService } from './express-pay-in.service';
import { ExpressTicketService } from './express-ticket.service';

const told: string[] = [];

/**
 * Each alert becomes one line in told. The confirmation puts the code last, which shows that text
 * and code were split apart.
 */
const alerts = {
  ticketAlert: (_header: string, message: string, kind: string) => told.push(`${kind}: ${message}`),
  expressTicketAlert: (_title: string, message: string, _label: string, code: string) =>
    told.push(`${message} ${code}`),
  setTicketUuidInProcessing: () => undefined,
};

/**
 * An hour ahead, because getExpressTickets() drops tickets whose first match has started.
 */
const soon = Date.now() + 3_600_000;
let http: HttpTestingController;
let processor: TicketProcessor;

beforeEach(() => {
  // Emptied in place, since the stub above pushes into this same array.
  told.length = 0;
  http = startClient({ parameterValueMap: parameters({ BET_MINIMALNA_UPLATA: 1 }) }, [
    { provide: TicketHelperService, useValue: alerts },
    { provide: MenuController, useValue: { close: () => Promise.resolve(true) } },
    { provide: NavController, useValue: {} },
  ]);
  processor = new TicketProcessor(TestBed.inject(DeviceStore), 0);
  // The earliest kick-off is in the middle, so taking the first or the last match instead of the
  // minimum would fail.
  const matches = [soon + 5, soon, soon + 9].map((kickOffTime, place) =>
    ticketMatch(place + 1, [2], { kickOffTime }),
  );
  processor.edit(() => ticketOf(matches));
});

async function write(answer: (request: TestRequest) => void): Promise<void> {
  // The request waits for them, and a busy machine takes its time to load them.
  await Promise.all([
    TestBed.inject(PayInParts).load(),
    import('../alerts/express-ticket-confirm.component'),
  ]);
  // Not awaited yet, as it can't finish before the request is answered. The request goes out only
  // after some awaits, so waitFor repeats expectOne until it stops throwing.
  const writing = TestBed.inject(ExpressPayInService).saveExpressTicket(processor);
  answer(await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/saveTicketAsyncBet.json'))));
  await writing;
}
const kept = () => TestBed.inject(ExpressTicketService).getExpressTickets();

it('keeps what was written until its earliest match, and shows the code', async () => {
  await write((request) => {
    // Leaves out the first field, tjson, which holds the slip. Joining then turns each pair of
    // name and value into text such as 'c,true'.
    const form = [...new URLSearchParams(String(request.request.body))].slice(1);
    expect(form.join(' ')).toBe('c,true freeBet,false expressTicketEnable,true');
    const ticket = { code: 'ABC123', uuid: 'u' };
    // Split at '#', the message gives the code ABC123 and the text 'Pay it.'; the third part is
    // ignored.
    request.flush({ payInResponse: 'ACCEPTED', message: 'ABC123#Pay it.#x', expressTicket: true, ticket });
  });
  expect(told).toEqual(['xpress_ticket.confirm_message Pay it. ABC123']);
  expect(kept()).toMatchObject([{ code: 'ABC123', uuid: 'u', firstMatchKickOff: soon }]);
  expect(getMatchesAsArray(processor.ticket())).toEqual([]);
});

it('leaves the slip as it is when it is refused or the reply is lost', async () => {
  // The service logs the lost reply, which would clutter the test output.
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  await write((request) => {
    request.flush({ payInResponse: 'REFUSED', message: 'No' });
  });
  // The refusal has left the three matches in place, so the same slip can be sent a second time.
  await write((request) => {
    request.error(new ProgressEvent('error'));
  });
  expect(told).toEqual(['error: No', 'warning: nx_ticket.authorization.timeout']);
  expect([getMatchesAsArray(processor.ticket()).length, kept()]).toEqual([3, []]);
});
