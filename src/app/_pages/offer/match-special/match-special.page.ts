/*
 * Loads one match by id or by code and derives everything on the page from that reply: its
 * markets, the bet lines to choose from, and the players' matches. The user's choice of a line is
 * kept apart from the line in force, which is checked against the lines at hand. Markets and
 * players' matches both follow the line in force.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Observable, of } from 'rxjs';
import { BasePage } from '../../../frame/base-page.component';
import { MatchPageHeadComponent } from '../../../frame/match-page-head.component';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { UserSteps } from '../../../core/analytics/user-steps';
import { AppConfig } from '../../../core/config/app-config';
import { BetPickService } from '../../../offer/catalogue/bet-pick.service';
import { PrematchService } from '../../../offer/client/prematch.service';
import { subMatchesOf } from '../../../offer/client/sub-matches';
import { EsMatch } from '../../../offer/es-match';
import { PrematchBetService } from '../../../offer/odds/prematch-bet.service';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';
import { handedMatch } from './handed-match';
import { MatchSpecialContainerComponent } from './match-special-container.component';
import { MatchSpecialInfoComponent } from './match-special-info.component';
import { LineCode, playersEntries, playersOf } from './players-entries';
import { PlayersFilterComponent } from './players-filter.component';

/** One match that has not started, with all its markets. */
@Component({
  selector: 'wz-match-special',
  imports: [
    BasePage,
    MatchSpecialContainerComponent,
    MatchSpecialInfoComponent,
    MatchPageHeadComponent,
    OfferStateComponent,
    PlayersFilterComponent,
  ],
  templateUrl: './match-special.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSpecialPage {
  /** Of the route, which names the match by its id or by its code. */
  readonly matchId = input<string>();
  /**
   * Counts only where useMatchCode is exactly "true"; otherwise matchId is used.
   */
  readonly matchCode = input<string>();
  readonly useMatchCode = input<string>();

  private readonly bets = inject(PrematchBetService);
  private readonly betPicks = inject(BetPickService);
  private readonly prematch = inject(PrematchService);
  private readonly translate = inject(TranslateService);
  private readonly container = viewChild(MatchSpecialContainerComponent);
  /**
   * Taken while the page is being created, because handedMatch injects the router and looks at the
   * navigation that led here.
   */
  private handed = handedMatch();

  /**
   * Asks again whenever language, id or code changes. A null code means that the id decides:
   * useMatchCode "true" with matchCode "1234" gives code 1234 and goes by code, anything else
   * leaves code null and goes by id.
   */
  protected readonly reply = rxResource({
    params: () => ({
      lang: this.translate.getCurrentLang() ?? 'en',
      code: this.useMatchCode() === 'true' ? Number(this.matchCode()) : null,
      id: Number(this.matchId() ?? 0),
    }),
    stream: ({ params: { lang, code, id } }) =>
      code === null ? this.prematch.getMatchSpecial(lang, id) : this.getMatchByCode(lang, code),
  });
  /**
   * The value of a failed resource throws when read, so hasValue is asked first.
   */
  protected readonly match = computed(() => (this.reply.hasValue() ? this.reply.value() : null));

  protected readonly betPickGroups = computed(() => this.bets.getBetPickGroupListForMatch(this.match()));
  /** Only who comes by the match's id sees what it is made of. */
  private readonly subMatchesReply = subMatchesOf(() =>
    this.useMatchCode() === 'true' ? null : this.match(),
  );
  /**
   * Empty unless the setting is the text "true" and the reply is there, so the lines and the
   * players' matches need no checks of their own.
   */
  private readonly subMatches = computed(() =>
    AppConfig.icParams.showAdditionalBetLines === 'true' && this.subMatchesReply.hasValue()
      ? this.subMatchesReply.value()
      : [],
  );

  /**
   * Catalogue lines keep their order, but only those with a market in this match: of A, B, C with
   * markets in A and C, A and C remain. The players' lines follow. Until the catalogue has data,
   * there are just the latter.
   */
  protected readonly lines = computed(() => {
    const offered = new Set(this.betPickGroups().map(({ lineCode }) => lineCode));
    const { betLines = [], customBetLineTranslationMap } = this.betPicks.data ?? {};
    return [
      ...betLines.filter(({ code }) => offered.has(code)),
      ...playersEntries(this.subMatches(), customBetLineTranslationMap),
    ];
  });
  /**
   * What the user picked last, even if the match no longer has it; read selectedLine instead.
   */
  private readonly chosenLine = signal<LineCode | null>(null);
  /** Null is every line, also in place of one that is no longer there. */
  protected readonly selectedLine = computed(() => {
    // The choice is not cleared when its line disappears, so it is in force again once the line
    // comes back.
    const chosen = this.chosenLine();
    return this.lines().some(({ code }) => code === chosen) ? chosen : null;
  });
  protected readonly getBetPickGroups = computed(() => {
    const line = this.selectedLine();
    return line === null
      ? this.betPickGroups()
      : this.betPickGroups().filter(({ lineCode }) => lineCode === line);
  });
  /**
   * Goes by the line in force, not by the raw choice.
   */
  protected readonly getSuperMatchMatches = computed(() => playersOf(this.subMatches(), this.selectedLine()));

  constructor() {
    const steps = inject(UserSteps);
    // Runs again when the match or the way it was found changes, and tells nothing as long as
    // there is no match.
    effect(() => {
      const match = this.match();
      const isRetargeted = this.useMatchCode() !== 'true';
      if (match)
        steps.tell({ kind: 'match shown', match, category: MatchListCategory.SPECIAL, isRetargeted });
    });
  }

  protected updateLine(line: LineCode | null): void {
    this.chosenLine.set(line);
    // Another line is another list, which starts again with its first markets. The container may
    // not be in view, hence the question mark.
    this.container()?.resetLoadStep();
  }

  /** What was handed over serves once: in another language, and on another try, the platform is asked. */
  private getMatchByCode(lang: string, code: number): Observable<EsMatch> {
    // Emptied before it is used, so the next run finds null. Matches found by id never come this
    // way.
    const { handed } = this;
    this.handed = null;
    return handed ? of(handed) : this.prematch.getMatchSpecialByCode(lang, code);
  }
}
