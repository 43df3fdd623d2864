/*
 * Fetches the virtual games and their menu and keeps each in a `KeptAnswer`. Asking and reading
 * are apart: the two methods with "Server" and "ResourceId" in their names send the requests,
 * while the getters hand out the observable of the kept answer and the `load` fields tell its
 * state.
 */
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { KeptAnswer } from '../../core/http/kept-answer';
import { PlatformApi } from '../../core/http/platform-api';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import { VirtualGames, virtualGamesByKey, VirtualMenuNode } from './virtual-menu';

/** Games that the platform offers apart from the casino's lobbies, and the menu that leads to them. */
@Injectable({ providedIn: 'root' })
export class VirtualGamesService {
  private readonly api = inject(PlatformApi);
  private readonly viewType = inject(ViewTypeService);

  private readonly games = new KeptAnswer<VirtualGames>({ asksAgain: true });
  private readonly menu = new KeptAnswer<VirtualMenuNode[]>({ asksAgain: true });
  /** How these two are doing. */
  readonly gamesLoad = this.games.load;
  readonly menuLoad = this.menu.load;

  getVirtualGamesFromServer(): void {
    const reply = this.api.find<{ virtualGames?: CasinoGame[] | null }>('/casino2/getVirtualGames.json');
    // A null reply or a missing list becomes an empty one before it is sorted by key.
    void this.games.ask(reply.pipe(map((found) => virtualGamesByKey(found?.virtualGames ?? []))));
  }

  /** Phones have a menu of their own. */
  getVirtualMenuWithResourceId(): void {
    // The view type is looked up at each call, so a change of it counts from the next request on.
    const reply = this.api.find<VirtualMenuNode[]>(
      this.viewType.isViewTypeMobile()
        ? '/getVirtualMenuForAppResourceId.json'
        : '/getVirtualMenuResourceId.json',
    );
    // Anything but an array, null included, becomes an empty menu, so readers can go through it
    // without a check.
    void this.menu.ask(reply.pipe(map((menu) => (Array.isArray(menu) ? menu : []))));
  }

  getVirtualGames(): Observable<VirtualGames> {
    return this.games.answer;
  }

  getVirtualMenuConfiguration(): Observable<VirtualMenuNode[]> {
    return this.menu.answer;
  }
}
