/*
 * Shows the leagues of the tag given as input, under the tag's translated name. The page itself
 * tells the list component when to load, each time Ionic brings the page in.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { TranslationsService } from '../../../core/texts/translations.service';
import { BasePage } from '../../../frame/base-page.component';
import { LeagueListComponent } from '../../../offer/leagues/league-list.component';
import { scrollToLeague } from '../../../offer/leagues/scroll-to-league';

/** The leagues of all sports that the operator has given one tag. */
@Component({
  selector: 'wz-promo-tag-leagues',
  imports: [BasePage, LeagueListComponent],
  template: `
    <wz-base-page showBack bottomBar>
      <div #head page-header class="page-head">
        <h1>{{ translatedTag() }}</h1>
      </div>
      <wz-leagues-list [tagId]="tag()" (scroll)="scrollToLeague($event, head)" />
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoTagLeaguesPage {
  readonly tag = input.required<string>();

  protected readonly scrollToLeague = scrollToLeague();
  private readonly translations = inject(TranslationsService);
  /**
   * A tag without a translation is shown as it is.
   */
  protected readonly translatedTag = computed(() => this.translations.promoTagMap[this.tag()] ?? this.tag());

  private readonly leagues = viewChild.required(LeagueListComponent);

  /**
   * Ionic also calls this on the way back from a page stacked above, when the component is not
   * created again, so the leagues are then loaded anew.
   */
  protected ionViewWillEnter(): void {
    this.leagues().loadLeagues();
  }
}
