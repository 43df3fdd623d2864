import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../core/ui/icon.component';
import { BetLine } from '../../../offer/catalogue/bet-catalogue';
import { EsMatch } from '../../../offer/es-match';
import { sportIcon } from '../../../offer/rows/sport-icons';

/** Says which match it is, and narrows its markets to one bet line. */
@Component({
  selector: 'wz-match-special-info',
  imports: [DatePipe, IconComponent, TranslatePipe],
  template: `
    <p>
      <wz-icon [svg]="sportIcon(match().sport)" />
      <span>{{ match().kickOffTime | date: 'dd.MM HH:mm' }}, {{ match().leagueName }}</span>
    </p>
    <h1>{{ match().home }} – {{ match().away }}</h1>
    <div class="names">
      <button
        type="button"
        class="name"
        [attr.aria-pressed]="selectedLine() === null"
        (click)="updateLine.emit(null)"
      >
        {{ 'betLines.all' | translate }}
      </button>
      @for (line of lines(); track line.code) {
        <button
          type="button"
          class="name"
          [attr.aria-pressed]="line.code === selectedLine()"
          (click)="updateLine.emit(line.code)"
        >
          {{ line.name }}
        </button>
      }
    </div>
  `,
  styleUrls: ['../../../offer/filters/name-strip.css', './match-special-info.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSpecialInfoComponent {
  readonly match = input.required<EsMatch>();
  readonly lines = input.required<BetLine[]>();
  /** Null is every line. */
  readonly selectedLine = input.required<number | null>();
  readonly updateLine = output<number | null>();

  protected readonly sportIcon = sportIcon;
}
