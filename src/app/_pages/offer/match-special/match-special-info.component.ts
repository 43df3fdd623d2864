/*
 * Shows sport, time, league and teams of a match, with the choice of bet lines below. The choice
 * itself belongs to the parent: it comes in as an input, and a tap only goes out as an event.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '../../../core/ui/icon.component';
import { EsMatch } from '../../../offer/es-match';
import { BetLinesComponent, LineChoice } from '../../../offer/markets/bet-lines.component';
import { sportIcon } from '../../../offer/rows/sport-icons';
import { LineCode } from './players-entries';

/** Says which match it is, and narrows its markets to one bet line. */
@Component({
  selector: 'wz-match-special-info',
  imports: [BetLinesComponent, DatePipe, IconComponent],
  template: `
    <p>
      <wz-icon [svg]="sportIcon(match().sport)" />
      <span>{{ match().kickOffTime | date: 'dd.MM HH:mm' }}, {{ match().leagueName }}</span>
    </p>
    <h1>{{ match().home }} – {{ match().away }}</h1>
    <wz-bet-lines [lines]="lines()" [selectedLine]="selectedLine()" (updateLine)="updateLine.emit($event)" />
  `,
  styleUrl: '../../../offer/markets/match-head.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSpecialInfoComponent {
  readonly match = input.required<EsMatch>();
  /**
   * Shown as the parent has put them together; nothing is filtered here.
   */
  readonly lines = input.required<LineChoice<LineCode>[]>();
  /** Null is every line. */
  readonly selectedLine = input.required<LineCode | null>();
  /**
   * The parent has to answer with a new selectedLine, or the choice shown stays as it was.
   */
  readonly updateLine = output<LineCode | null>();

  /**
   * Makes the imported function reachable from the template.
   */
  protected readonly sportIcon = sportIcon;
}
