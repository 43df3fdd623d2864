/*
 * Shows the current choice on a button and opens a modal with the list to change it. The form
 * control passed in holds the choice; there is no second copy here, so a reset of the form shows
 * on the button too. The list and the current choice go to the modal as its inputs, and the new
 * choice returns as the data of its dismissal and is written to the control.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldNameComponent } from '../../core/forms/field-name.component';
import { fieldState, newReasonId } from '../../core/forms/field-state';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { nameOfLocation } from './active-request';
import { WithdrawalLocation } from './withdrawal-records';

/**
 * A text key with two uses: the button shows it while no place is chosen, and it is the reason
 * given when a required choice is missing.
 */
const NONE_CHOSEN = 'withdrawal.dialog_select_location';

/** The partner's place that pays out, chosen from a list that opens over the form. */
@Component({
  selector: 'wz-place-field',
  imports: [FieldNameComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="choice"
      aria-haspopup="dialog"
      [attr.aria-label]="('profile_withdrawal.location' | translate) + ': ' + (shown() | translate)"
      [attr.aria-describedby]="state.reason() ? reasonId : null"
      (click)="openLocationsModal()"
    >
      {{ shown() | translate }}
    </button>
    <wz-field-name label="profile_withdrawal.location" mark="choice" />
    @if (state.reason(); as reason) {
      <div class="field-reason" [id]="reasonId">{{ reason.text | translate }}</div>
    }
  `,
  styles: `
    :host {
      position: relative;
      isolation: isolate;
      display: block;
    }
  `,
  styleUrl: '../../core/forms/choice.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.wrong]': 'state.reason() !== null' },
})
export class PlaceFieldComponent {
  readonly control = input.required<FormControl<WithdrawalLocation | null>>();
  readonly locations = input.required<readonly WithdrawalLocation[]>();

  private readonly overlays = inject(Overlays);
  protected readonly reasonId = newReasonId();
  protected readonly state = fieldState(this.control, signal({ required: NONE_CHOSEN }));
  /**
   * Gives either a place's name or a text key, and the template translates both. By default
   * ngx-translate returns what it doesn't know as a key unchanged, so "Kiosk, Main Street 1" stays
   * as it is.
   */
  protected readonly shown = computed(() => {
    const location = this.state.value();
    return location ? nameOfLocation(location) : NONE_CHOSEN;
  });

  readonly openLocationsModal = oneAtATime(async () => {
    // The modal's code is loaded when it is first needed. The inputs are the values at this
    // moment, so a list that changes later doesn't reach a modal that is already open.
    const modal = await this.overlays.modal(
      () => import('./ackrila-locations-modal.component').then((m) => m.AckrilaLocationsModalComponent),
      {
        name: 'profile_withdrawal.location',
        componentProps: { locations: this.locations(), selectedLocation: this.control().value },
        cssClass: 'custom-modal ackrila-locations-modal',
      },
    );
    // Not awaited, so the function ends once the modal is there and not when it closes. Data is
    // missing after a cancel and null after an OK with nothing marked; either way the control
    // keeps its value.
    void modal.onDidDismiss<WithdrawalLocation | null>().then(({ data }) => {
      if (data) this.control().setValue(data);
    });
  });
}
