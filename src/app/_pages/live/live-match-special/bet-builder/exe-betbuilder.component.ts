import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IframeComponent } from '../../../../core/outside/iframe.component';
import { builderAddress } from './builder-address';

/** The outside builder, whose bets `wz-exe-betbuilder-ticket` shows and pays in. */
@Component({
  selector: 'wz-exe-betbuilder',
  imports: [IframeComponent, TranslatePipe],
  template: `
    <wz-iframe
      hideCloseButton
      [url]="address()"
      [title]="'live_match_special.BetBuilder' | translate"
      (received)="received.emit($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 80vw;
    }

    @media (width >= 1024px) {
      :host {
        height: 57rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExeBetBuilderComponent {
  /** The builder's id of the match. */
  readonly matchId = input.required<string>();
  /** What the builder in this frame has said. */
  readonly received = output<unknown>();

  protected readonly address = builderAddress(this.matchId);
}
