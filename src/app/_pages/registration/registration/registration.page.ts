/*
 * Collects what a new account needs and hands it to `RegistrationSteps`, which carries out the
 * registration. Each control checks itself, and the group compares the two addresses and the two
 * passwords. An affiliate in the address starts a lookup as soon as the input is set. Its answer
 * waits in `netreferId` until `register` reads it.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { CheckboxFieldComponent } from '../../../core/forms/checkbox-field.component';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormMatchValidators } from '../../../core/forms/form-match-validators';
import { FormComponent } from '../../../core/forms/form.component';
import { FormPage } from '../../../frame/form-page.component';
import { PostAffTrackerService } from '../../../registration/post-aff-tracker.service';
import { RegistrationAsyncValidators } from '../../../registration/registration-async-validators';
import { RegistrationSteps } from '../../../registration/registration-steps.service';
import { RegistrationService } from '../../../registration/registration.service';
import { EMAIL, EMAIL_TYPING, NAME } from './registration-rules';
import { TelenorRegistrationComponent } from './telenor-registration.component';

/**
 * Every text is required, whatever other validators come with it. Being non-nullable, it goes back
 * to an empty string on reset and not to null.
 */
const typed = (...validators: ValidatorFn[]): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, ...validators] });

/**
 * `requiredTrue` refuses false, so a box that is left empty keeps the form invalid.
 */
const ticked = (): FormControl<boolean> =>
  new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue });

/** The first step to an account. The mail that it leads to opens the account. */
@Component({
  selector: 'wz-registration-page',
  imports: [CheckboxFieldComponent, FieldComponent, FormComponent, FormPage, TelenorRegistrationComponent],
  templateUrl: './registration.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegistrationPage {
  /** Who has sent the visitor, in the addresses that affiliates are given. */
  readonly a_aid = input<string>();
  /** Both stand in the addresses by which the partner's casino sends visitors here. */
  readonly redirectTo = input<string>();
  readonly redirectParams = input<string>();

  private readonly affiliates = inject(PostAffTrackerService);
  protected readonly steps = inject(RegistrationSteps);

  protected readonly config = AppConfig;
  protected readonly emailTyping = EMAIL_TYPING;
  protected readonly controls = {
    firstname: typed(Validators.pattern(NAME)),
    lastname: typed(Validators.pattern(NAME)),
    email: typed(Validators.pattern(EMAIL)),
    reEmail: typed(Validators.pattern(EMAIL)),
    password: typed(),
    rePassword: typed(),
    termsAndConditions: ticked(),
    privacy: ticked(),
    notMinor: ticked(),
  };
  /**
   * These compare two controls, so they belong to the group. They find them by name, and a renamed
   * control has to be renamed here too.
   */
  protected readonly form = new FormGroup(this.controls, [
    FormMatchValidators.emailMatchValidator('email', 'reEmail'),
    FormMatchValidators.passwordMatchValidator('password', 'rePassword'),
  ]);
  /** What the platform is told of the affiliate. */
  private netreferId: string | null = null;

  constructor() {
    const { password, termsAndConditions, privacy } = this.controls;
    // Angular runs async validators only after the synchronous ones have passed, so an empty
    // password never gets as far as this check.
    password.setAsyncValidators(
      RegistrationAsyncValidators.passwordFormatValidator(inject(RegistrationService)),
    );
    // The parameter is text, and anything but 'true' hides both questions. Disabled controls count
    // neither for the validity of the form nor for `form.value`; left enabled, two boxes that
    // nobody can tick would block the form.
    if (AppConfig.icParams.showTermsAndPrivacy !== 'true') {
      // Not asked, and so not sent either.
      termsAndConditions.disable();
      privacy.disable();
    }
    // Inputs have no value yet while the constructor runs. The effect reads `a_aid` later, and
    // again whenever it changes.
    effect(() => {
      const affiliate = this.a_aid();
      if (affiliate) void this.learnOf(affiliate);
    });
  }

  protected register(): void {
    const isByAffiliate = !!this.a_aid();
    // Without an affiliate the spread adds nothing, so the `netreferId` key is missing altogether
    // and not merely null. `casinoParams` needs both inputs: with `redirectTo` alone it is null.
    void this.steps.register(
      { ...this.form.value, ...(isByAffiliate && { netreferId: this.netreferId }) },
      { isByAffiliate, casinoParams: (this.redirectTo() && this.redirectParams()) || null },
      // The page stays alive, and whoever registers next is somebody else.
      () => {
        // Texts become empty and boxes unticked again. Controls that the constructor has disabled
        // stay disabled.
        this.form.reset();
      },
    );
  }

  private async learnOf(affiliate: string): Promise<void> {
    this.netreferId = await this.affiliates.setPostAffTracker(affiliate);
  }
}
