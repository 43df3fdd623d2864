/*
 * Shows the picture, the rules and the past winners of one contest. Picture and rules button
 * appear only if the contest brings an address for them. The winners are picked from the map by
 * the code of the contest, and a text takes their place when the map has none.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { Contest, ContestRankListMap } from './contest';
import { ContestRowComponent } from './contest-row.component';
import { winnersOf } from './ranking';

/** What a contest is about, and who has won its past rounds. */
@Component({
  selector: 'wz-contest',
  imports: [ContestRowComponent, IonButton, TranslatePipe],
  template: `
    @if (contest().imageExternalUrl; as picture) {
      <img [src]="picture" [alt]="'title.competition_contest' | translate" />
    }
    @if (contest().templateExternalUrl; as rules) {
      <ion-button color="secondary" expand="block" (click)="openContestRulesModal(rules)">
        {{ 'header.submenu_rules' | translate }}
      </ion-button>
    }
    <h2>{{ 'contest.winners_info' | translate }}</h2>
    @for (winner of winners(); track $index) {
      <wz-contest-row [item]="winner">
        <span class="round">{{ 'contest_round' | translate }}&nbsp;{{ winner.contestRound }}</span>
      </wz-contest-row>
    }
    @if (hasNoWinners()) {
      <p>{{ 'global.no_data' | translate }}</p>
    }
  `,
  styleUrl: './contest-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestComponent {
  readonly contest = input.required<Contest>();
  readonly contestWinnersMap = input.required<ContestRankListMap>();

  private readonly browser = inject(InAppBrowserService);
  /**
   * `winnersOf` also applies the contest's own maximum, so this list can be shorter than the rows
   * in the map.
   */
  protected readonly winners = computed(() => winnersOf(this.contest(), this.contestWinnersMap()));
  /**
   * Looks at the rows as received and not at `winners`. With a maximum of 0, rows in the map
   * therefore still count as winners and the text stays away.
   */
  protected readonly hasNoWinners = computed(
    () => !this.contestWinnersMap()[this.contest().code]?.rankListItems?.length,
  );

  /**
   * The address comes from the template, where the button exists only if there is one.
   */
  protected openContestRulesModal(address: string): void {
    this.browser.openOperatorPage(address, 'header.submenu_rules');
  }
}
