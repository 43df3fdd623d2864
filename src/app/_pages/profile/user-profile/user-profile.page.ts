import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginService } from '../../../account/login.service';
import { BasePage } from '../../../frame/base-page.component';
import { UserProfileComponent } from '../../../profile/user-profile.component';

/** The signed-in user's own page. */
@Component({
  selector: 'wz-user-profile-page',
  imports: [BasePage, IonButton, IonFooter, TranslatePipe, UserProfileComponent],
  template: `
    <wz-base-page heading="profile.popup">
      <wz-user-profile />
      <ion-footer>
        <ion-button expand="block" color="light" (click)="logout()">
          {{ 'header.logout' | translate }}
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
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfilePage {
  private readonly loginService = inject(LoginService);

  protected logout(): void {
    this.loginService.logout();
  }
}
