/*
 * Lists what is known of one tournament in a dialog and offers the way into the poker client. The
 * tournament comes in as an input, `tournamentRows` turns it into rows, and the template
 * translates their labels while the values arrive as finished text. The header's close event and
 * the play button both go through `dismissModal`, which finds the surrounding `ion-modal` from the
 * host element.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { texts } from '../../core/texts/texts';
import { PokerClient } from './poker-client.service';
import type { PokerTournament } from './poker-records';
import { tournamentRows } from './tournament';

/** One tournament, and the way to its table. */
@Component({
  selector: 'wz-poker-tournament-details',
  imports: [IonButton, ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="tournament().name" (closed)="dismissModal()" />
    <div class="modal-body">
      <dl>
        @for (row of rows(); track row.label) {
          <div>
            <dt>{{ row.label | translate }}</dt>
            <dd>{{ row.value }}</dd>
          </div>
        }
      </dl>
      <ion-button expand="block" (click)="openPoker()">{{ 'poker_play_now' | translate }}</ion-button>
    </div>
  `,
  styles: `
    .modal-body {
      background: var(--vx-surface-card);
    }

    dl {
      margin: 0;
    }

    dl div {
      display: flex;
      gap: var(--vx-space-4);
      justify-content: space-between;
      padding: 10px var(--vx-space-2);
      border-bottom: 1px solid var(--vx-line);
    }

    dt {
      color: var(--vx-text-2);
    }

    dd {
      margin: 0;
      font-weight: var(--vx-weight-strong);
      text-align: end;
    }

    ion-button {
      min-height: 52px;
      margin: var(--vx-space-4) var(--vx-space-2) var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PokerTournamentDetailsComponent {
  readonly tournament = input.required<PokerTournament>();

  private readonly client = inject(PokerClient);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  /**
   * The language is read and its value dropped: the read alone makes a switch of language build
   * the rows again, because their values hold translated words.
   */
  protected readonly rows = computed(() => {
    this.translate.currentLang();
    return tournamentRows(this.tournament(), this.text);
  });

  /**
   * The dialog goes first, since opening the client may change the page or show an alert.
   */
  protected async openPoker(): Promise<void> {
    await this.dismissModal();
    await this.client.open();
  }

  protected async dismissModal(): Promise<void> {
    // Outside an `ion-modal` there is nothing to dismiss, and `openPoker` still goes on to the
    // client.
    await this.host.closest('ion-modal')?.dismiss();
  }
}
