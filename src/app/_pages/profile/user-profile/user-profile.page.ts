import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginService } from '../../../account/login.service';
import { SignedInUser } from '../../../core/session/signed-in-user';
import { UserService } from '../../../core/session/user.service';
import { BasePage } from '../../../frame/base-page.component';
import { UserProfileInfoHeaderComponent } from '../../../profile/user-profile-info-header.component';

/** The signed-in user's own page. */
@Component({
  selector: 'wz-user-profile-page',
  imports: [BasePage, IonButton, IonFooter, TranslatePipe, UserProfileInfoHeaderComponent],
  template: `
    <wz-base-page heading="profile.popup">
      @if (userInfo(); as user) {
        <wz-user-profile-info-header page-header [userInfo]="user" />
      }
      <ion-footer>
        <ion-button expand="block" color="light" (click)="logout()">
          {{ 'header.logout' | translate }}
        </ion-button>
      </ion-footer>
    </wz-base-page>
  `,
  styles: `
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
  protected readonly userInfo = inject(SignedInUser).info;

  constructor() {
    inject(UserService).pollAndSaveIUserInfo(false);
  }

  protected logout(): void {
    this.loginService.logout();
  }
}
