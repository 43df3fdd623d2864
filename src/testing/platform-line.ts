import {
  HttpBackend,
  HttpErrorResponse,
  HttpEvent,
  HttpHeaders,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Observable } from 'rxjs';
import type { Player } from '../../platform/people/accounts';
import { World } from '../../platform/world';
import { routes as notificationRoutes } from '../../platform/people/notifications';
import { routes as ticketRoutes } from '../../platform/tickets/ticket-routes';
import type { MessageFrame } from '../app/core/http/message-util.service';

/** What the line does to a pay-in: milliseconds until the request arrives and until the reply is back. */
export interface Trouble {
  /** "next" arrives together with the next pay-in, and before it. */
  request?: number | 'next';
  reply?: number | 'lost';
  /** Nobody can say what became of the ticket. */
  isLookUpLost?: boolean;
  /** The network delivers the request twice. */
  isDoubled?: boolean;
  /** The session has ended, as the player only learns now. */
  isSignedOut?: boolean;
}

const PAY_IN = '/saveTicketForUser.json';
const LOOK_UP = '/profile/getTicketByUuid/';
const routes = { ...ticketRoutes, ...notificationRoutes };

/** A page's line to the real platform in the same process. Nothing comes through once the page is closed. */
export class PlatformLine implements HttpBackend {
  isClosed = false;
  private onTheWay?: () => void;

  constructor(
    private readonly world: World,
    private readonly player: Player,
    private readonly trouble: () => Trouble,
    hear: (frame: MessageFrame) => void,
  ) {
    // Neither packed nor recorded: over many pay-ins both take longer than what is tested.
    world.broker.publish = (_exchange, key, COMMAND, value) => {
      if (this.isClosed || key !== player.info.uuid) return;
      hear({ headers: { COMMAND, ZIP: 'F' }, body: JSON.stringify(value) });
    };
  }

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    const isPayIn = request.url.endsWith(PAY_IN);
    const trouble = this.trouble();
    const { request: way = 0, reply = 0, isDoubled = false, isSignedOut = false } = isPayIn ? trouble : {};
    const isLost = isPayIn ? reply === 'lost' : trouble.isLookUpLost && request.url.includes(LOOK_UP);
    return new Observable((observer) => {
      const arrive = (): void => {
        const player = isSignedOut ? null : this.player;
        const body = this.answer(request, player);
        if (isDoubled) this.answer(request, player);
        if (isLost || reply === 'lost') {
          if (!this.isClosed) observer.error(new HttpErrorResponse({ status: 0 }));
          return;
        }
        after(reply, () => {
          if (this.isClosed) return;
          observer.next(
            new HttpResponse({
              status: 200,
              body,
              headers: new HttpHeaders(isSignedOut ? { auth: 'false' } : {}),
            }),
          );
          observer.complete();
        });
      };
      if (isPayIn) this.onTheWay?.();
      this.onTheWay = way === 'next' ? arrive : isPayIn ? undefined : this.onTheWay;
      // What is on its way arrives, whatever becomes of the page.
      if (way !== 'next') after(way, arrive);
    });
  }

  private answer({ method, url, params, body }: HttpRequest<unknown>, player: Player | null): unknown {
    const { pathname } = new URL(url);
    const [, uuid] = /([^/]{36})\.json$/.exec(pathname) ?? [];
    const path = uuid ? pathname.replace(`${uuid}.json`, ':uuid') : pathname;
    const route = routes[`${method} ${path}` as keyof typeof routes];
    const query = Object.fromEntries(params.keys().map((key) => [key, params.get(key)]));
    const form = Object.fromEntries(new URLSearchParams(String(body)));
    return route?.({ world: this.world, player, params: { uuid }, query, body: form } as never) ?? null;
  }
}

/** At once, without a turn of the event loop, when there is no wait. */
export function after(milliseconds: number, action: () => void): void {
  if (milliseconds > 0) setTimeout(action, milliseconds);
  else action();
}
