/*
 * Picks one of three views from its inputs: the winners, the lobby of a code, or the start page.
 * The winners flag is tested first, so it wins even if a lobby code is given as well. Nothing is
 * loaded or kept here.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CasinoLobbyComponent } from '../../../casino/lobby/casino-lobby.component';
import { WinnersComponent } from '../../../casino/winners/winners.component';
import { CasinoStartComponent } from './casino-start.component';

/** What the chosen tab of the casino shows. */
@Component({
  selector: 'wz-casino-home',
  imports: [CasinoLobbyComponent, CasinoStartComponent, WinnersComponent],
  template: `
    @if (showWinners()) {
      <wz-winners-component class="winners" />
    } @else if (lobbyCode(); as code) {
      <wz-casino-lobby [lobbyCode]="code" [implementationName]="implementationName() ?? ''" />
    } @else {
      <wz-casino-start />
    }
  `,
  styles: `
    :host-context(wz-desktop-app-layout) wz-casino-lobby {
      display: block;
      padding-inline: var(--vx-space-2);
    }
    /* Amounts stay beside the names that they belong to. */
    :host-context(wz-desktop-app-layout) .winners {
      max-width: 60rem;
      margin: var(--vx-space-2);
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoHomeComponent {
  readonly implementationName = input.required<string | null>();
  /**
   * The template tests this for truth, so an empty string leads to the start page just as null
   * does. Only a code with text in it opens a lobby.
   */
  readonly lobbyCode = input.required<string | null>();
  readonly showWinners = input.required<boolean>();
}
