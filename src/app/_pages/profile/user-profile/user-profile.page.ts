import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginService } from '../../../account/login.service';
import { BasePage } from '../../../frame/base-page.component';
import { UserProfileComponent } from '../../../profile/user-profile.component';

/** The signed-in user's own page. */
@Component({
  selector: 'wz-user-profile-page',
  imports: [BasePage, IonButton, IonFooter, IonSpinner, TranslatePipe, UserProfileComponent],
  template: `
    <wz-base-page heading="profile.popup">
      <wz-user-profile />
      <ion-footer>
        <ion-button expand="block" color="light" (click)="loginService.logout()">
          @if (loginService.isSigningOut()) {
            <ion-spinner [attr.aria-label]="'global.please_wait' | translate" />
          } @else {
            {{ 'header.logout' | translate }}
          }
        </ion-button>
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

    ion-button {
      margin: 0;
    }

    /* In place of the text, at its height and in its colour. */
    ion-button ion-spinner {
      height: 1.2em;
      color: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfilePage {
  protected readonly loginService = inject(LoginService);
}
