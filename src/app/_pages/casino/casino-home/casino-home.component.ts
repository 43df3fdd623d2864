import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { WinnersComponent } from '../../../casino/winners/winners.component';
import { CasinoStartComponent } from './casino-start.component';

/** What the chosen tab of the casino shows. */
@Component({
  selector: 'wz-casino-home',
  imports: [CasinoStartComponent, WinnersComponent],
  template: `
    @if (showWinners()) {
      <wz-winners-component />
    } @else if (lobbyCode(); as code) {
      LOBBY
    } @else {
      <wz-casino-start />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoHomeComponent {
  readonly implementationName = input.required<string | null>();
  readonly lobbyCode = input.required<string | null>();
  readonly showWinners = input.required<boolean>();
}
