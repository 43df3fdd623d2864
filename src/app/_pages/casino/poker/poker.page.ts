/*
 * Builds the poker page around one request for the firm's details. The figures are computed from
 * its answer, while the advice and the links come from the operator's settings in AppConfig. The
 * request depends on the current language and is repeated whenever the page is entered, and the
 * figures follow its value by themselves.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import gridOutline from 'icons/grid-outline.svg';
import peopleOutline from 'icons/people-outline.svg';
import swapHorizontalOutline from 'icons/swap-horizontal-outline.svg';
import trophyOutline from 'icons/trophy-outline.svg';
import { PokerClient } from '../../../casino/poker/poker-client.service';
import { PokerTransferEntry } from '../../../casino/poker/poker-transfer-entry.service';
import { PokerService } from '../../../casino/poker/poker.service';
import { AppConfig } from '../../../core/config/app-config';
import { keptResource } from '../../../core/http/kept-resource';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { IconComponent } from '../../../core/ui/icon.component';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { BasePage } from '../../../frame/base-page.component';
import { PokerTournamentScheduleComponent } from './poker-tournament-schedule.component';

/** What the poker firm offers: its client, its tournaments, and the player's money there. */
@Component({
  selector: 'wz-poker-page',
  imports: [
    BasePage,
    IconComponent,
    IonButton,
    LoadStateComponent,
    PokerTournamentScheduleComponent,
    TranslatePipe,
  ],
  templateUrl: './poker.page.html',
  styleUrl: './poker.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PokerPage {
  private readonly poker = inject(PokerService);
  private readonly translate = inject(TranslateService);
  protected readonly browser = inject(InAppBrowserService);
  protected readonly client = inject(PokerClient);
  protected readonly transfer = inject(PokerTransferEntry);
  protected readonly icons = { swap: swapHorizontalOutline };

  /** The platform names tournaments in the language of the request. */
  protected readonly details = keptResource({
    // The stream takes no argument, so the language is here only to ask again when it changes. The
    // fallback keeps the value defined, since Angular's own resources stay idle while their params
    // are undefined.
    params: () => this.translate.currentLang() ?? 'en',
    stream: () => this.poker.getQuillonDetails(),
  });
  /**
   * Without details the empty object stands in, so the three counts are undefined and become 0. An
   * answer with only playerCount 120 gives 120, 0 and 0.
   */
  protected readonly figures = computed(() => {
    const { playerCount, ringTableCount, tournamentTableCount } = this.details.value() ?? {};
    return [
      { label: 'poker_online_users', icon: peopleOutline, count: playerCount ?? 0 },
      { label: 'poker_cash_tables', icon: gridOutline, count: ringTableCount ?? 0 },
      { label: 'poker_num_tournaments', icon: trophyOutline, count: tournamentTableCount ?? 0 },
    ];
  });

  protected readonly advice = computed(() => AppConfig.icParams['quillon.advice']);
  /**
   * An entry whose address is missing or empty becomes an empty array, which flatMap drops. With
   * only the rules configured, one link is left.
   */
  protected readonly links = computed(() =>
    [
      { label: 'header.rules', address: AppConfig.icParams['quillon.gameRules'] },
      { label: 'global_advice', address: this.advice() },
      { label: 'poker.terms', address: AppConfig.icParams['quillon.termsAndConditions'] },
    ].flatMap(({ label, address }) => (address ? [{ label, address }] : [])),
  );

  /** What is shown was true when the user left. */
  protected ionViewWillEnter(): void {
    // Ionic keeps a page in its stack while another one covers it, so coming back doesn't build
    // the component again. This hook runs on each entry, the first one included.
    this.details.reload();
  }
}
