/*
 * Shows the name, e-mail and code of the user record it is given, with the gifts button beside the
 * name and the balances below. The component itself fetches nothing: its parent hands the record
 * in. With OnPush and a signal input, the header redraws when it gets a new record object, not
 * when a field of the old one is changed in place.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { UserInfo } from '../core/session/user-info';
import { BalancesComponent } from './balances.component';
import { GiftsButtonComponent } from './gifts/gifts-button.component';

/** Who is signed in, and the user's money. */
@Component({
  selector: 'wz-user-profile-info-header',
  imports: [BalancesComponent, GiftsButtonComponent],
  template: `
    <header>
      <h1>{{ userInfo().firstname }} {{ userInfo().lastname }}</h1>
      <wz-gifts-button named />
    </header>
    <dl>
      <div>
        <dt>E-mail</dt>
        <dd>{{ userInfo().email }}</dd>
      </div>
      <div>
        <dt>ID</dt>
        <dd>{{ userInfo().code }}</dd>
      </div>
    </dl>
    <wz-balances reservedLabel="profile_info.reserved" opensTransactions />
  `,
  styleUrl: './user-profile-info-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfileInfoHeaderComponent {
  readonly userInfo = input.required<UserInfo>();
}
