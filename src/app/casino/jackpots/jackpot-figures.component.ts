import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import server from 'icons/server.svg';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { IconComponent } from '../../core/ui/icon.component';

/** What a jackpot holds. Names are text keys, or texts. */
export interface Figure {
  name: string;
  amount: number;
  currency: string;
  /** The highest amount that it can reach, if there is one. */
  upTo?: number | null;
  /** Of a jackpot that was just won, the text key that says so. */
  won?: string | null;
}

/** Jackpots side by side, or one below the other. A new amount takes the place of the old one at once. */
@Component({
  selector: 'wz-jackpot-figures',
  imports: [IconComponent, NumberFormatPipe, TranslatePipe],
  template: `
    @for (figure of figures(); track figure.name) {
      <div>
        <strong>
          {{ figure.amount | numberFormat }}
          @if (isList()) {
            <small>{{ figure.currency }}</small>
          }
        </strong>
        <span class="about">
          @if (isList()) {
            <b>{{ figure.name | translate }}</b>
          } @else {
            <wz-icon [svg]="icon" />
            {{ figure.name | translate }}{{ figure.won ? ':' : ', ' + figure.currency }}
          }
          @if (figure.won; as won) {
            <span class="won">{{ won | translate }}</span>
          } @else if (isList() && figure.upTo) {
            <span>
              {{ 'casino.jackpot_up_to' | translate }}
              {{ figure.upTo | numberFormat: decimalsOf(figure.upTo) }}
              {{ figure.currency }}
            </span>
          }
        </span>
      </div>
    } @empty {
      <div class="waiting" aria-busy="true"></div>
    }
  `,
  styleUrl: './jackpot-figures.component.css',
  host: { '[class.list]': 'isList()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotFiguresComponent {
  /** None while they are waited for. */
  readonly figures = input.required<readonly Figure[]>();
  readonly isList = input(false);

  protected readonly icon = server;

  protected decimalsOf(amount: number): number {
    return Number.isInteger(amount) ? 0 : 2;
  }
}
