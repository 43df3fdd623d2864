import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { EsMatch } from '../es-match';
import { PrematchBetService } from '../odds/prematch-bet.service';
import { OddsLine } from '../rows/odds-line.service';
import { PrematchOddComponent } from '../rows/prematch-odd.component';
import { SpecialValueColumnComponent } from '../rows/special-value-column.component';

/** One of the matches that a super match is made of, with a line of odds for each market given. */
@Component({
  selector: 'wz-super-submatch-top',
  imports: [PrematchOddComponent, SpecialValueColumnComponent],
  templateUrl: './super-submatch-top.component.html',
  styleUrls: ['../rows/odds-line.css', './super-submatch-top.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperSubmatchTopComponent {
  readonly esMatch = input.required<EsMatch>();
  readonly lines = input.required<OddsLine[]>();
  readonly matchListCategory = input<MatchListCategory>();

  private readonly bets = inject(PrematchBetService);
  protected readonly markets = computed(() =>
    this.lines().map((line) => ({ line, ...this.getHeading(line) })),
  );

  /** Flat odds have a plain special value, which follows the name unless the name has a place for it. */
  private getHeading({ group, odds }: OddsLine): { name: string; specialValue: string | null } {
    const { home, away, leagueName, betMap } = this.esMatch();
    const specValue = group.displayType === 'MM' ? null : (odds[0]?.specValue ?? null);
    // A blank empties the places that a missing special value would fill.
    const filling = specValue === null || specValue === 'NULL' ? ' ' : specValue;
    return {
      name: this.bets.getBetPickOrGroupName(group.name, filling, home, away, leagueName) ?? '',
      specialValue: betMap || group.name.includes('%s') ? null : specValue,
    };
  }
}
