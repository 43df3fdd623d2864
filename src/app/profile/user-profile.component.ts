import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SignedInUser } from '../core/session/signed-in-user';
import { UserService } from '../core/session/user.service';
import { UserProfileInfoHeaderComponent } from './user-profile-info-header.component';
import { UserProfileItemsComponent } from './user-profile-items.component';

/**
 * Who is signed in, the player's money, and the way to the player's own pages. A phone has it as the profile page, a
 * desktop in the left column beside these pages.
 */
@Component({
  selector: 'wz-user-profile',
  imports: [UserProfileInfoHeaderComponent, UserProfileItemsComponent],
  template: `
    @if (userInfo(); as user) {
      <wz-user-profile-info-header [userInfo]="user" />
      <wz-user-profile-items [userInfo]="user" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfileComponent {
  protected readonly userInfo = inject(SignedInUser).info;

  constructor() {
    inject(UserService).pollAndSaveIUserInfo(false);
  }
}
