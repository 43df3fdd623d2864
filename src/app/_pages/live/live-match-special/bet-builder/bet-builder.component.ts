import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { AppConfig } from '../../../../core/config/app-config';
import { ParametersService } from '../../../../core/config/parameters.service';
import { pageShown } from '../../../../core/view/while-shown';
import { LiveFilterService } from '../../../../live/filters/live-filter.service';
import type { LiveMatchHeader } from '../../../../live/store/live-records';
import { PayInParts } from '../../../../ticket/pay-in/pay-in-parts.service';
import { builderPage } from './builder-address';
import { ExeBetBuilderComponent } from './exe-betbuilder.component';
import { ExeBetBuilderTicketComponent } from './exe-betbuilder-ticket.component';
import { ExeBetBuilderWithTicketComponent } from './exe-betbuilder-with-ticket.component';

/** Lets the player choose between the markets of a match and the outside bet builder, where the match has one. */
@Component({
  selector: 'wz-bet-builder',
  imports: [
    ExeBetBuilderComponent,
    ExeBetBuilderTicketComponent,
    ExeBetBuilderWithTicketComponent,
    TranslatePipe,
  ],
  templateUrl: './bet-builder.component.html',
  styleUrl: './bet-builder.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBuilderComponent {
  readonly liveMatch = input.required<LiveMatchHeader | undefined>();

  readonly isChosen = signal(false);

  private readonly filters = inject(LiveFilterService);
  private readonly parameters = inject(ParametersService);

  /** The match, where the builder takes it and the operator has set it up. */
  protected readonly match = computed(() => {
    const match = this.liveMatch();
    const isSetUp = this.withTicket() !== null && !!builderPage(this.parameters);
    return match && isSetUp && this.filters.isBetBuilder(match) ? match : null;
  });
  /** "BA_123" names the match 123 of the builder. */
  protected readonly matchId = computed(() => this.match()?.externalId?.split('_')[1] ?? '');
  /** Whether the builder has a stake and a button of its own; null when the operator uses none. */
  protected readonly withTicket = computed(() => {
    const { exeBetBuilderWithTicket } = AppConfig.icParams;
    return exeBetBuilderWithTicket === 'true' || (exeBetBuilderWithTicket === 'false' ? false : null);
  });
  /** Whether the builder is in the place of the markets. */
  readonly isOpen = computed(() => this.isChosen() && this.match() !== null);

  constructor() {
    const view = inject(ChangeDetectorRef);
    pageShown()
      .pipe(
        filter((isShown) => !isShown),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.isChosen.set(false);
        // Nothing redraws a page behind another one: the builder would go on there, and could still place bets.
        view.detectChanges();
      });
    const parts = inject(PayInParts);
    effect(() => {
      if (this.isOpen()) parts.loadAhead();
    });
  }
}
