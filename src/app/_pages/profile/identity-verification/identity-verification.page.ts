/*
 * Shows one of three views for the identity of a player: a notice once it is verified, otherwise
 * the verification at the provider or the upload of documents, depending on a parameter. The
 * verified state comes first, so neither way is offered again after it.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BlinkingVerificationComponent } from '../../../account/identity/blinking-verification.component';
import { DocumentUploadComponent } from '../../../account/identity/document-upload.component';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { SignedInUser } from '../../../core/session/signed-in-user';
import { FormPage } from '../../../frame/form-page.component';

/** Where players prove who they are, by their documents or at the provider Blinking. */
@Component({
  selector: 'wz-identity-verification-page',
  imports: [BlinkingVerificationComponent, DocumentUploadComponent, FormPage, TranslatePipe],
  template: `
    <wz-form-page heading="pio-account-identity">
      @if (isVerified()) {
        <p role="status">{{ 'profile.identity-verification.done' | translate }}</p>
      } @else if (blinkingVerificationEnable) {
        <wz-blinking-verification />
      } @else {
        <wz-document-upload />
      }
    </wz-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IdentityVerificationPage {
  private readonly user = inject(SignedInUser);
  /**
   * Read once when the page is created, so a later change of the parameter doesn't switch the
   * view.
   */
  protected readonly blinkingVerificationEnable = !!ParameterHelper.getParameterValue(
    'BLINKING_VERIFICATION_ENABLE',
  );
  /**
   * Without user info the status is undefined, which counts as not verified. When the info
   * changes, the view follows by itself.
   */
  protected readonly isVerified = computed(() => this.user.info()?.documentStatus === 1);
}
