import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BetPickService } from '../catalogue/bet-pick.service';

/** A bet line of the match, or what else its markets can be narrowed to. */
export interface LineChoice<Code> {
  code: Code;
  name: string;
}

/** Narrows the markets of a match to one bet line. */
@Component({
  selector: 'wz-bet-lines',
  imports: [TranslatePipe],
  template: `
    @if (hasChoice()) {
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
    }
  `,
  styleUrls: ['../filters/name-strip.css', './bet-lines.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetLinesComponent<Code extends number | string> {
  readonly lines = input.required<LineChoice<Code>[]>();
  /** Null is every line. */
  readonly selectedLine = input.required<Code | null>();
  readonly updateLine = output<Code | null>();

  private readonly betPicks = inject(BetPickService);
  /** The lines arrive with the bet definitions; until then the first name keeps their place. */
  protected readonly hasChoice = computed(
    () => !this.betPicks.isComplete || this.lines().length > 0 || this.selectedLine() !== null,
  );
}
