import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { SignOutButtonComponent } from '../../../account/sign-out-button.component';
import { BasePage } from '../../../frame/base-page.component';
import { UserProfileComponent } from '../../../profile/user-profile.component';

/** The signed-in user's own page. */
@Component({
  selector: 'wz-user-profile-page',
  imports: [BasePage, IonFooter, SignOutButtonComponent, UserProfileComponent],
  template: `
    <wz-base-page heading="profile.popup" hideSlipButton>
      <wz-user-profile />
      <ion-footer>
        <wz-sign-out-button />
      </ion-footer>
    </wz-base-page>
  `,
  styles: `
    wz-user-profile {
      padding: var(--vx-space-2);
    }

    ion-footer {
      padding: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfilePage {}
