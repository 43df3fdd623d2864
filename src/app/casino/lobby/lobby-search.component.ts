/*
 * Searches one lobby by name as a chain of computed signals: the lobby's games are narrowed to
 * those on offer, then to those whose tables are open, and last to those that match the query. The
 * grid shows the result. The message that nothing was found waits until the limits of the tables
 * are loaded, since games may still join until then.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameOrigin } from '../casino-game';
import { GameGridComponent } from './game-grid.component';
import { LobbyHelperService } from './lobby-helper.service';
import type { CasinoLobby } from './lobby-records';
import { gamesNamed } from './lobby-rules';
import { LobbyService } from './lobby.service';
import { withOpenTables } from './open-tables';

/** The games of a whole lobby that are named like what was typed. */
@Component({
  selector: 'wz-lobby-search',
  imports: [GameGridComponent, TranslatePipe],
  template: `
    @if (found().length > 0) {
      <wz-game-grid [games]="found()" [choice]="query()" [origin]="origin()" />
    } @else if (!tables.isWaiting()) {
      <p role="status">
        {{ (name() ? 'casino.nothing_found_in' : 'global.no_results') | translate: { lobby: name() } }}
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--vx-space-3);
      margin-bottom: var(--vx-space-2);
      background: var(--vx-surface-card);
    }

    p {
      padding: 0 var(--vx-space-3) var(--vx-space-3);
      margin: 0;
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LobbySearchComponent {
  readonly lobby = input.required<CasinoLobby>();
  readonly origin = input.required<GameOrigin>();
  readonly query = input.required<string>();

  private readonly helper = inject(LobbyHelperService);
  /**
   * Undefined until the first answer arrives; the message then does without the lobby's name.
   */
  private readonly lobbies = toSignal(inject(LobbyService).getILobbiesInfo());
  /** Whoever came from the start page has seen games of other lobbies there. */
  protected readonly name = computed(() => this.lobbies()?.[this.lobby().code]?.name);
  private readonly offered = computed(() => this.helper.offeredGames(this.lobby().lobbyCasinoGames ?? []));
  /**
   * Has to stay a field initializer, because `withOpenTables` injects a service and creates a
   * resource.
   */
  protected readonly tables = withOpenTables(this.offered);
  /**
   * An empty query matches each game that has a name; games without one are never found.
   */
  protected readonly found = computed(() => gamesNamed(this.tables.games(), this.query()));

  /**
   * The grid exists only while something is found, so `hasMore` is false whenever the message or
   * nothing stands in its place.
   */
  private readonly grid = viewChild(GameGridComponent);
  /** Whether there is more to come than what is shown. */
  readonly hasMore = computed(() => this.grid()?.hasMore() ?? false);
}
