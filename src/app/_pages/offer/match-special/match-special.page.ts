import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import chevronBackOutline from 'icons/chevron-back-outline.svg';
import { Observable, of } from 'rxjs';
import { IconComponent } from '../../../core/ui/icon.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';
import { WayBack } from '../../../core/navigation/way-back';
import { BetPickService } from '../../../offer/catalogue/bet-pick.service';
import { PrematchService } from '../../../offer/client/prematch.service';
import { EsMatch } from '../../../offer/es-match';
import { PrematchBetService } from '../../../offer/odds/prematch-bet.service';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';
import { handedMatch } from './handed-match';
import { MatchSpecialContainerComponent } from './match-special-container.component';
import { MatchSpecialInfoComponent } from './match-special-info.component';

/** One match that has not started, with all its markets. */
@Component({
  selector: 'wz-match-special',
  imports: [
    BasePage,
    IconComponent,
    MatchSpecialContainerComponent,
    MatchSpecialInfoComponent,
    OfferStateComponent,
    TranslatePipe,
  ],
  templateUrl: './match-special.page.html',
  styleUrl: '../../../offer/markets/match-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSpecialPage {
  /** Of the route, which names the match by its id or by its code. */
  readonly matchId = input<string>();
  readonly matchCode = input<string>();
  readonly useMatchCode = input<string>();

  protected readonly viewType = inject(ViewTypeService);
  protected readonly backIcon = chevronBackOutline;

  private readonly bets = inject(PrematchBetService);
  private readonly betPicks = inject(BetPickService);
  private readonly prematch = inject(PrematchService);
  private readonly translate = inject(TranslateService);
  private readonly wayBack = inject(WayBack);
  private readonly container = viewChild(MatchSpecialContainerComponent);
  private handed = handedMatch();

  protected readonly reply = rxResource({
    params: () => ({
      lang: this.translate.getCurrentLang() ?? 'en',
      code: this.useMatchCode() === 'true' ? Number(this.matchCode()) : null,
      id: Number(this.matchId() ?? 0),
    }),
    stream: ({ params: { lang, code, id } }) =>
      code === null ? this.prematch.getMatchSpecial(lang, id) : this.getMatchByCode(lang, code),
  });
  protected readonly match = computed(() => (this.reply.hasValue() ? this.reply.value() : null));

  protected readonly betPickGroups = computed(() => this.bets.getBetPickGroupListForMatch(this.match()));
  protected readonly lines = computed(() => {
    const offered = new Set(this.betPickGroups().map(({ lineCode }) => lineCode));
    return (this.betPicks.data?.betLines ?? []).filter(({ code }) => offered.has(code));
  });
  protected readonly selectedLine = signal<number | null>(null);
  protected readonly getBetPickGroups = computed(() => {
    const line = this.selectedLine();
    return line === null
      ? this.betPickGroups()
      : this.betPickGroups().filter(({ lineCode }) => lineCode === line);
  });

  protected updateLine(line: number | null): void {
    this.selectedLine.set(line);
    this.container()?.resetLoadStep();
  }

  protected backToLeagueList(): void {
    void this.wayBack.go();
  }

  /** What was handed over serves once: in another language, and on another try, the platform is asked. */
  private getMatchByCode(lang: string, code: number): Observable<EsMatch> {
    const { handed } = this;
    this.handed = null;
    return handed ? of(handed) : this.prematch.getMatchSpecialByCode(lang, code);
  }
}
