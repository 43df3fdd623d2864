/*
 * Offers registration by way of the mobile operator, with consent to its terms as the only
 * question. The form's `send` event calls `start`, which passes the answer to `RegistrationSteps`.
 * The running state of that same step comes back to the form as `isSending`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { CheckboxFieldComponent } from '../../../core/forms/checkbox-field.component';
import { FormComponent } from '../../../core/forms/form.component';
import { RegistrationSteps } from '../../../registration/registration-steps.service';

/** A shorter way for customers of a mobile operator, which knows who they are. */
@Component({
  selector: 'wz-telenor-registration',
  imports: [CheckboxFieldComponent, FormComponent, TranslatePipe],
  template: `
    <h2>{{ 'registration_telenor' | translate }}</h2>
    <p>{{ 'registration_telenor_info' | translate }}</p>
    <wz-form
      button="registration_telenor_quick"
      [group]="form"
      [isSending]="steps.initTelenorRegistration.isRunning()"
      (send)="start()"
    >
      <wz-checkbox-field
        label="registration_telenor.terms_and_conditions.label"
        [control]="form.controls.termsAndConditions"
        [page]="config.icParams['externalLinks.telenorTermsAndConditions']"
      />
    </wz-form>
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: var(--vx-space-4);
      margin-bottom: var(--vx-space-4);
      border-bottom: 1px solid var(--vx-line);
    }

    h2 {
      margin: 0 0 var(--vx-space-1);
      font: var(--vx-weight-strong) var(--vx-type-heading) var(--vx-font);
    }

    p {
      margin: 0 0 var(--vx-space-3);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TelenorRegistrationComponent {
  /**
   * The template reads `isRunning` from the very step that `start` calls, so the component keeps
   * no sending flag of its own.
   */
  protected readonly steps = inject(RegistrationSteps);
  protected readonly config = AppConfig;
  /**
   * The box starts unticked, and `requiredTrue` keeps the form invalid until it is ticked.
   */
  protected readonly form = new FormGroup({
    termsAndConditions: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
  });

  /**
   * The step receives an object with the single key `termsAndConditions`, named after the control.
   * Nothing waits for the result here, hence the `void`.
   */
  protected start(): void {
    void this.steps.initTelenorRegistration(this.form.getRawValue());
  }
}
