/*
 * Loads the match named in the route, then the sub-matches that belong to it, and prepares both
 * for the template. Each step is a signal derived from the one before, so a new id or language
 * carries through to the sub-matches and their odds. The match is also reported to analytics once
 * it has arrived.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { UserSteps } from '../../../core/analytics/user-steps';
import { keptResource } from '../../../core/http/kept-resource';
import { BasePage } from '../../../frame/base-page.component';
import { PrematchService } from '../../../offer/client/prematch.service';
import { subMatchesOf } from '../../../offer/client/sub-matches';
import { SuperSubmatchTopComponent } from '../../../offer/markets/super-submatch-top.component';
import { MatchListComponent } from '../../../offer/rows/match-list.component';
import { OddsLineService } from '../../../offer/rows/odds-line.service';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';

/** A super match, and below it the matches that it is made of, each with its odds. */
@Component({
  selector: 'wz-super-match-special',
  imports: [BasePage, MatchListComponent, OfferStateComponent, SuperSubmatchTopComponent],
  templateUrl: './super-match-special.page.html',
  styleUrl: './super-match-special.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperMatchSpecialPage {
  /** Of the route. */
  readonly matchId = input.required<string>();

  protected readonly specialGA4Category = MatchListCategory.SPECIAL;

  private readonly oddsLines = inject(OddsLineService);
  private readonly prematch = inject(PrematchService);
  private readonly translate = inject(TranslateService);

  /**
   * Language and id are both parameters, so a change of either asks again. The id arrives as text:
   * '42' becomes 42.
   */
  protected readonly reply = keptResource({
    params: () => ({ lang: this.translate.getCurrentLang() ?? 'en', id: Number(this.matchId()) }),
    stream: ({ lang, id }) => this.prematch.getMatchSpecial(lang, id),
  });
  /**
   * Reading the value of a failed resource throws, hence the question before it.
   */
  private readonly match = computed(() => (this.reply.hasValue() ? this.reply.value() : null));
  /**
   * One match gives a list of one. Without a match, flat dissolves the inner empty array and the
   * list is empty.
   */
  protected readonly matches = computed(() => [this.match() ?? []].flat());

  protected readonly subMatchesReply = subMatchesOf(this.match);
  /**
   * A sub-match without odds lines is left out, and the others keep their lines beside them.
   */
  protected readonly submatches = computed(() =>
    (this.subMatchesReply.hasValue() ? this.subMatchesReply.value() : [])
      .map((match) => ({ match, lines: this.oddsLines.getOddsLines(match) }))
      .filter(({ lines }) => lines.length > 0),
  );

  constructor() {
    const steps = inject(UserSteps);
    effect(() => {
      const match = this.match();
      // Nothing is told while the match is null. A new match object, as after a change of
      // language, is told again.
      if (match) steps.tell({ kind: 'match shown', match, category: this.specialGA4Category });
    });
  }
}
