/*
 * Lists places as toggle buttons and hands the marked one back to whoever opened the modal. A tap
 * just moves the mark; nothing leaves the modal until one of the two header buttons dismisses it.
 * OK passes the marked place as the data of the dismissal, cancel passes none. The opener gives
 * the list and the place selected before, so that place is marked from the start.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { nameOfLocation } from './active-request';
import { WithdrawalLocation } from './withdrawal-records';

/** The partner's places to choose one from. Closes with the chosen one. */
@Component({
  selector: 'wz-ackrila-locations-modal',
  imports: [IonButton, ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header [isClosable]="false" [title]="'profile_withdrawal.location' | translate">
      <ion-button size="small" color="light" (click)="cancelModal()">
        {{ 'global.cancel' | translate }}
      </ion-button>
      <ion-button size="small" color="secondary" (click)="closeModal()">
        {{ 'global.ok' | translate }}
      </ion-button>
    </wz-modal-header>
    <div class="places">
      @for (location of locations(); track $index) {
        <div class="row" [class.selected]="location.id === chosen()?.id">
          <button
            type="button"
            class="line"
            [attr.aria-pressed]="location.id === chosen()?.id"
            (click)="chosen.set(location)"
          >
            <span class="text">
              <span class="name">{{ nameOfLocation(location) }}</span>
            </span>
          </button>
        </div>
      }
    </div>
  `,
  styles: `
    ion-button:first-of-type {
      margin-inline-start: auto;
    }

    .places {
      max-height: calc(80vh - 3rem);
      overflow: auto;
    }
  `,
  styleUrl: '../../core/ui/list-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AckrilaLocationsModalComponent {
  readonly locations = input<readonly WithdrawalLocation[]>([]);
  readonly selectedLocation = input<WithdrawalLocation | null>(null);

  private readonly overlays = inject(Overlays);
  /**
   * Starts as the opener's selection and is overwritten by taps; a new value of the input would
   * set it back. The template compares ids, not objects, so a place kept from an earlier list with
   * the id 7 still marks the row with the id 7 here.
   */
  protected readonly chosen = linkedSignal(() => this.selectedLocation());
  protected readonly nameOfLocation = nameOfLocation;

  constructor() {
    closeWithSession();
  }

  /**
   * With nothing marked this passes null, which the place field ignores just as it ignores the
   * missing data of a cancel.
   */
  protected closeModal(): void {
    void this.overlays.dismissModal(this.chosen());
  }

  /**
   * A mark set meanwhile is dropped, and the form keeps the place it had.
   */
  protected cancelModal(): void {
    void this.overlays.dismissModal();
  }
}
