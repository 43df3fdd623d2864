/*
 * Shows one league as a section that opens and closes, and asks for its matches while it is open.
 * The open state decides whether a time filter or null reaches the request, and the reply feeds
 * both the match list and the check that there are matches to show. The parent hears the league's
 * id once the section is open with a value in its reply, and null when the user closes it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronDown from 'icons/chevron-down-outline.svg';
import chevronUp from 'icons/chevron-up-outline.svg';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import { map } from 'rxjs';
import { MatchListCategory } from '../../core/analytics/match-list';
import { IconComponent } from '../../core/ui/icon.component';
import { LeaguesService } from '../client/leagues.service';
import { offerInTime } from '../client/offer-in-time';
import { OfferCategory, TimeFilter } from '../es-match';
import { FavoriteService } from '../favorites/favorite.service';
import { MatchListComponent } from '../rows/match-list.component';
import { OfferStateComponent } from '../rows/offer-state.component';

/** A league that opens to show its matches. */
@Component({
  selector: 'wz-leagues-accordion',
  imports: [IconComponent, MatchListComponent, OfferStateComponent, TranslatePipe],
  templateUrl: './leagues-accordion.component.html',
  styleUrls: ['../../core/ui/list-row.css', './leagues-accordion.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeaguesAccordionComponent {
  /** A new record of the same league brings its open matches up to date. */
  readonly league = input.required<OfferCategory>();
  /** Without it, the league names its sport. */
  readonly sportId = input.required<string | null>();
  readonly tagId = input.required<string | null>();
  readonly filter = input.required<TimeFilter>();
  readonly column = input.required<number>();
  readonly openAtStart = input.required<boolean>();
  /** The league's id once it is open and has its matches, null when it is closed. */
  readonly leagueSelected = output<string | null>();

  protected readonly icons = { star, starOutline, chevronDown, chevronUp };

  private readonly favorites = inject(FavoriteService);
  private readonly leagues = inject(LeaguesService);

  protected readonly isOpen = linkedSignal<boolean, boolean>({
    source: this.openAtStart,
    // True opens the section, but a later false keeps it as it was, so a change of this input
    // cannot close what the user has opened.
    computation: (isWanted, previous) => isWanted || (previous?.value ?? false),
  });
  private readonly id = computed(() => this.league().id);
  private readonly sport = computed(() => this.sportId() ?? this.league().url ?? '');
  /**
   * Null while closed, so opening or closing changes what the request depends on, as a new filter
   * does while open.
   */
  private readonly filterWhileOpen = computed(() => (this.isOpen() ? this.filter() : null));
  protected readonly reply = offerInTime(this.filterWhileOpen, (lang, annex, filter) =>
    this.leagues
      .getLeagueOffer(lang, this.sport(), this.id(), annex, filter)
      .pipe(map(({ esMatches }) => esMatches ?? [])),
  );
  protected readonly matches = computed(() => (this.reply.hasValue() ? this.reply.value() : []));
  private readonly hasMatches = computed(() => this.isOpen() && this.reply.hasValue());

  protected readonly category = computed(() =>
    this.tagId() ? MatchListCategory.PROMO_VEX : MatchListCategory.LEAGUE,
  );
  protected readonly isFavorite = computed(() => this.favorites.leagueFavoriteSet.has(this.id()));

  constructor() {
    // Reading the league makes this run for a new record too. With the same id and sport, nothing
    // the request is built from would have changed.
    effect(() => {
      this.league();
      this.reply.reload();
    });
    // The check yields a plain boolean, so a fresh reply that leaves it true does not emit again.
    effect(() => {
      if (this.hasMatches()) this.leagueSelected.emit(this.id());
    });
  }

  /** For a link that leads to this league. It may have been open, but out of view. */
  open(): void {
    // Setting an open section to open changes no signal, so the effect would stay silent; the id
    // is emitted here instead. Otherwise the effect emits once the matches arrive.
    if (this.hasMatches()) this.leagueSelected.emit(this.id());
    else this.isOpen.set(true);
  }

  protected toggleSection(): void {
    this.isOpen.update((isOpen) => !isOpen);
    // The effect covers opening only, so closing has to be reported here.
    if (!this.isOpen()) this.leagueSelected.emit(null);
  }

  protected updateFav(): void {
    this.favorites.addOrRemoveLeagueFavorite(this.id());
  }
}
