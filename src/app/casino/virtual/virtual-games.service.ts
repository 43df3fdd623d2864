import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { DomainService } from '../../core/http/domain.service';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import { Polled } from '../lobby/polled';
import { VirtualGames, virtualGamesByKey, VirtualMenuNode } from './virtual-menu';

/** Games that the platform offers apart from the casino's lobbies, and the menu that leads to them. */
@Injectable({ providedIn: 'root' })
export class VirtualGamesService {
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);
  private readonly viewType = inject(ViewTypeService);

  private readonly games = new Polled(() =>
    this.http
      .get<{ virtualGames?: CasinoGame[] | null } | null>(this.at('/casino2/getVirtualGames.json'))
      .pipe(map((reply) => virtualGamesByKey(reply?.virtualGames ?? []))),
  );
  /** Phones have a menu of their own. */
  private readonly menu = new Polled(() =>
    this.http
      .get<VirtualMenuNode[] | null>(
        this.at(
          this.viewType.isViewTypeMobile()
            ? '/getVirtualMenuForAppResourceId.json'
            : '/getVirtualMenuResourceId.json',
        ),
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

  private at(path: string): string {
    return this.domain.getAddress() + path;
  }
}
