/*
 * Sorts the odds of the given sub-matches under their bet lines and lets the user fold one line
 * open. The odds lines of each match are worked out in one place, from which both the list of bet
 * lines and the sub-matches under the open one are derived. A click only changes which line is
 * open, and the view follows from that.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import chevronDown from 'icons/chevron-down-outline.svg';
import chevronUp from 'icons/chevron-up-outline.svg';
import { IconComponent } from '../../../core/ui/icon.component';
import { BetPickService } from '../../../offer/catalogue/bet-pick.service';
import { EsMatch } from '../../../offer/es-match';
import { SuperSubmatchTopComponent } from '../../../offer/markets/super-submatch-top.component';
import { OddsLineService } from '../../../offer/rows/odds-line.service';

/** The sub-matches of one sport, such as the players of a match, by bet line. One line is open at a time. */
@Component({
  selector: 'wz-players-filter',
  imports: [DatePipe, IconComponent, SuperSubmatchTopComponent],
  template: `
    @for (line of betLines(); track line.code) {
      @let isOpen = line.code === openLine();
      <div class="row">
        <button type="button" class="line" [attr.aria-expanded]="isOpen" (click)="selectBetLine(line.code)">
          <span class="text">
            <span class="name">{{ line.name }}</span>
            <wz-icon [svg]="isOpen ? icons.chevronUp : icons.chevronDown" />
          </span>
        </button>
      </div>
      @if (isOpen) {
        @for (one of shown(); track one.match.id) {
          <wz-super-submatch-top [esMatch]="one.match" [lines]="one.lines">
            <time>{{ one.match.kickOffTime | date: 'dd.MM.yyyy. HH:mm' }}</time>
          </wz-super-submatch-top>
        }
      }
    }
  `,
  styleUrls: ['../../../core/ui/list-row.css', './players-filter.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayersFilterComponent {
  readonly matches = input.required<EsMatch[]>();

  protected readonly icons = { chevronDown, chevronUp };

  private readonly betPicks = inject(BetPickService);
  private readonly oddsLines = inject(OddsLineService);

  /**
   * Does not read openLine, so opening another line filters odds lines that already exist instead
   * of building them again for each match.
   */
  private readonly offered = computed(() =>
    this.matches().map((match) => ({ match, lines: this.oddsLines.getOddsLines(match) })),
  );
  protected readonly betLines = computed(() => {
    // Several groups may share a line code: two groups with code 1 leave a single entry in the
    // set.
    const codes = new Set(this.offered().flatMap(({ lines }) => lines.map(({ group }) => group.lineCode)));
    // Filtering the catalogue's own list gives the names and keeps its order. A code that the
    // catalogue lacks gets no row, and without a catalogue there are no rows at all.
    return (this.betPicks.data?.betLines ?? []).filter(({ code }) => codes.has(code));
  });
  /** Another sport starts with none open. */
  protected readonly openLine = linkedSignal<string | undefined, number | null>({
    source: () => this.matches()[0]?.sport,
    computation: () => null,
  });
  /** A sub-match without an odd under the open line is left out. */
  protected readonly shown = computed(() =>
    this.offered()
      .map(({ match, lines }) => ({
        match,
        lines: lines.filter(({ group }) => group.lineCode === this.openLine()),
      }))
      .filter(({ lines }) => lines.length > 0),
  );

  protected selectBetLine(code: number): void {
    this.openLine.update((open) => (open === code ? null : code));
  }
}
