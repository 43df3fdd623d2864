import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import { Polled } from '../lobby/polled';
import { VirtualGames, virtualGamesByKey, VirtualMenuNode } from './virtual-menu';

/** Games that the platform offers apart from the casino's lobbies, and the menu that leads to them. */
@Injectable({ providedIn: 'root' })
export class VirtualGamesService {
  private readonly api = inject(PlatformApi);
  private readonly viewType = inject(ViewTypeService);

  private readonly games = new Polled(() =>
    this.api
      .find<{ virtualGames?: CasinoGame[] | null }>('/casino2/getVirtualGames.json')
      .pipe(map((reply) => virtualGamesByKey(reply?.virtualGames ?? []))),
  );
  /** Phones have a menu of their own. */
  private readonly menu = new Polled(() =>
    this.api
      .find<VirtualMenuNode[]>(
        this.viewType.isViewTypeMobile()
          ? '/getVirtualMenuForAppResourceId.json'
          : '/getVirtualMenuResourceId.json',
      )
      .pipe(map((reply) => (Array.isArray(reply) ? reply : []))),
  );
  /** How these two are doing. */
  readonly gamesLoad = this.games.load;
  readonly menuLoad = this.menu.load;

  getVirtualGamesFromServer(): void {
    this.games.poll();
  }

  getVirtualMenuWithResourceId(): void {
    this.menu.poll();
  }

  getVirtualGames(): Observable<VirtualGames> {
    return this.games.answer;
  }

  getVirtualMenuConfiguration(): Observable<VirtualMenuNode[]> {
    return this.menu.answer;
  }
}
