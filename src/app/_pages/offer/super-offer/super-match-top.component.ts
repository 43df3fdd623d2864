/*
 * Draws one row as a link to the match's own page, with sport, league, kick-off and both teams. It
 * keeps no state of its own: the match feeds both the view and the measuring of the row, which is
 * set up once on creation.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { measureRow } from '../../../core/analytics/measured-rows';
import { IconComponent } from '../../../core/ui/icon.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { EsMatch } from '../../../offer/es-match';
import { sportIcon } from '../../../offer/rows/sport-icons';

/** A super match in the list; its odds stand on its own page. */
@Component({
  selector: 'wz-super-match-top',
  imports: [DatePipe, IconComponent, RouterLink],
  template: `
    @let match = esMatch();
    <a class="match" [routerLink]="['/super-match-special', match.id]">
      <span class="meta">
        <wz-icon [svg]="sportIcon(match.sport)" />
        <span class="league">{{ match.leagueName }}</span>
        <time>{{ match.kickOffTime | date: 'dd.MM HH:mm' }}</time>
      </span>
      <span class="teams">
        <span class="team">{{ match.home }}</span>
        <br />
        <span class="team">{{ match.away }}</span>
      </span>
    </a>
  `,
  styleUrl: '../../../offer/rows/match-row.css',
  styles: `
    :host {
      --actions: 0;
    }
  `,
  host: { '[class.desktop]': 'viewType.isViewTypeDesktop()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperMatchTopComponent {
  readonly esMatch = input.required<EsMatch>();
  /**
   * Used only for the measuring, not in the template. The list passes its $index, so the first row
   * is 0.
   */
  readonly matchIndexFromList = input.required<number>();

  protected readonly viewType = inject(ViewTypeService);
  /**
   * A template can call only members of its class, so the imported function is held as a field.
   */
  protected readonly sportIcon = sportIcon;

  constructor() {
    // Handed over as a function because required inputs are not set yet while the constructor
    // runs; reading them there would throw.
    measureRow(() => ({
      match: this.esMatch(),
      matchListCategory: MatchListCategory.SUPER_OFFER,
      matchIndexFromList: this.matchIndexFromList(),
    }));
  }
}
