/*
 * Lets the player type a new amount for one limit, picked by its kind and period, and sends it
 * through the limits service. The limit on show is computed from the service's state and so
 * follows each reload, while the field is filled from it only once, at the start. Saving waits
 * until the service is done with the change and then closes the modal around this component.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnInit,
} from '@angular/core';
import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountFieldComponent } from '../../core/forms/amount/amount-field.component';
import { UtilsService } from '../../core/device/utils.service';
import { FormComponent } from '../../core/forms/form.component';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { LimitKind, LimitPeriod } from './user-limits';
import { UserLimitsService } from './user-limits.service';
import { PERIOD_LABELS } from './period-labels';

/** Only the whole part of a limit is sent. */
const aboveZero: ValidatorFn = ({ value }) => {
  // The keys `required` and `zero` are the ones that `reasons` in the template maps to texts, so
  // they must be renamed together.
  if (value === null) return { required: true };
  // Judges the truncated amount: 0.9 becomes 0 and is refused, as is a negative one, while 1.5
  // passes and is sent as 1.
  return Math.trunc(value as number) > 0 ? null : { zero: true };
};

/** Changes one limit. */
@Component({
  selector: 'wz-user-limits-modal',
  imports: [AmountFieldComponent, FormComponent, ModalHeaderComponent, NumberFormatPipe, TranslatePipe],
  template: `
    <wz-modal-header [title]="'limits.dialog_header' | translate" (closed)="closeModal()" />
    <div class="content">
      <p>
        {{ 'profile_limits.' + depBetLos() | translate }}, {{ (label() | translate).toLowerCase() }}.
        @let value = limit().value;
        @if (value !== null) {
          {{ 'profile_limits.now' | translate }}
          <strong>{{ value | numberFormat }} {{ limits.ccy() }}</strong>
        }
      </p>
      <wz-form
        long
        button="registration.dialog_header.save"
        [group]="form"
        [isSending]="limits.change.isRunning()"
        (send)="saveLimits()"
      >
        <wz-amount-field
          label="profile_limits.new_value"
          (click)="utils.selectAll($event)"
          [control]="newLimit"
          [reasons]="{ required: 'global.limits', zero: 'global.limits_zero' }"
        />
      </wz-form>
    </div>
  `,
  styles: `
    wz-modal-header {
      background: none;
      border: 0;
    }

    .content {
      padding: 0 var(--vx-space-4) var(--vx-space-4);
    }

    p {
      margin: 0 0 var(--vx-space-3);
      color: var(--vx-text-2);
    }

    strong {
      color: var(--vx-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserLimitsModalComponent implements OnInit {
  readonly depBetLos = input.required<LimitKind>();
  readonly period = input.required<LimitPeriod>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly utils = inject(UtilsService);
  protected readonly limits = inject(UserLimitsService);
  /**
   * For 'betting' and 'daily' this is `userLimits().betting.daily`. The object also carries the
   * codes that a change is sent with.
   */
  protected readonly limit = computed(() => this.limits.userLimits()[this.depBetLos()][this.period()]);
  protected readonly label = computed(() => PERIOD_LABELS[this.period()]);

  protected readonly newLimit = new FormControl<number | null>(null, aboveZero);
  protected readonly form = new FormGroup({ newLimit: this.newLimit });

  constructor() {
    closeWithSession();
  }

  ngOnInit(): void {
    // Required inputs can't be read in the constructor yet, so the field is filled here. A limit
    // that isn't set gives null, which leaves the field empty and invalid.
    this.newLimit.setValue(this.limit().value);
  }

  protected async saveLimits(): Promise<void> {
    // Truncates just as the validator does, so that the amount checked is the amount sent: 100.75
    // goes out as 100.
    await this.limits.change(this.limit(), Math.trunc(Number(this.newLimit.value)));
    // Comes after the wait, because the service's change lasts until the player has dismissed the
    // message about its outcome.
    this.closeModal();
  }

  protected closeModal(): void {
    // Looks upwards from its own element, so it closes the modal it sits in and no other. Outside
    // an `ion-modal` nothing happens.
    void this.host.closest('ion-modal')?.dismiss();
  }
}
