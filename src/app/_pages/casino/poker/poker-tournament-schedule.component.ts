/*
 * Lists tournaments as rows and opens a modal with the details of the one that is clicked. The
 * rows keep the order of the input, as nothing is sorted or filtered here. The component of the
 * details is loaded only when a modal needs it, and receives the tournament object of its row, so
 * it depends on nothing else from this list.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'icons/chevron-forward-outline.svg';
import type { PokerTournament } from '../../../casino/poker/poker-records';
import { oneAtATime } from '../../../core/overlays/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { IconComponent } from '../../../core/ui/icon.component';

/** The tournaments to come, each with its details behind it. */
@Component({
  selector: 'wz-poker-tournament-schedule',
  imports: [DatePipe, IconComponent, TranslatePipe],
  template: `
    @if (tournaments().length > 0) {
      <h2>{{ 'poker_tournament_schedule' | translate }}</h2>
      <div class="row head" aria-hidden="true">
        <span>{{ 'global.time' | translate }}</span>
        <span>{{ 'transaction.name_game' | translate }}</span>
        <span>{{ 'registration.number.label' | translate }}</span>
      </div>
      @for (tournament of tournaments(); track $index) {
        <button type="button" class="row" (click)="openDetails(tournament)">
          <time>{{ tournament.starttournament | date: 'HH:mm' }}</time>
          <span class="name">{{ tournament.name }}</span>
          <span [attr.aria-label]="('registration.number.label' | translate) + ' ' + tournament.tablesize">
            {{ tournament.tablesize }}
          </span>
          <wz-icon [svg]="arrow" />
        </button>
      }
    }
  `,
  styleUrl: './poker-tournament-schedule.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PokerTournamentScheduleComponent {
  /**
   * With an empty list nothing is drawn, not even the heading. Rows are tracked by their position,
   * so a new list reuses the buttons in place.
   */
  readonly tournaments = input.required<PokerTournament[]>();

  private readonly overlays = inject(Overlays);
  protected readonly arrow = chevronForwardOutline;

  /**
   * The wrapped function awaits the modal call, so its promise stays pending as long as that call
   * does. Without the await it would count as done at once.
   */
  protected readonly openDetails = oneAtATime(async (tournament: PokerTournament) => {
    // Passed on as a function, so the import starts only when it is called. The module is fetched
    // once, and later calls get the same one. A plain import at the top would put the details into
    // the code of this page.
    const load = () =>
      import('../../../casino/poker/poker-tournament-details.component').then(
        (m) => m.PokerTournamentDetailsComponent,
      );
    await this.overlays.modal(load, {
      name: tournament.name,
      componentProps: { tournament },
      cssClass: 'custom-modal custom-modal-poker',
    });
  });
}
