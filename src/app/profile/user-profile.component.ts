/*
 * Puts together the header, the menu and the free bets of the signed-in player, or a load state
 * while there is no user. `record` fetches the user record once somebody is signed in and hands it
 * to `UserService`. The template draws the player from `userInfo` of `SignedInUser`, and uses
 * `record` only to show how the loading stands.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntil, tap } from 'rxjs';
import { BalanceService } from '../account/balance.service';
import { keptResource } from '../core/http/kept-resource';
import { notEmpty } from '../core/http/not-empty';
import { AuthStateService } from '../core/session/auth-state.service';
import { SignedInUser } from '../core/session/signed-in-user';
import { UserService } from '../core/session/user.service';
import { LoadStateComponent } from '../core/ui/load-state.component';
import { ViewTypeService } from '../core/view/view-type.service';
import { FreeBetComponent } from './free-bet.component';
import { UserProfileInfoHeaderComponent } from './user-profile-info-header.component';
import { UserProfileItemsComponent } from './user-profile-items.component';

/**
 * Who is signed in, the player's money, and the way to the player's own pages. A phone has it as the profile page, a
 * desktop in the left column beside these pages.
 */
@Component({
  selector: 'wz-user-profile',
  imports: [FreeBetComponent, LoadStateComponent, UserProfileInfoHeaderComponent, UserProfileItemsComponent],
  template: `
    @if (userInfo(); as user) {
      <wz-user-profile-info-header [userInfo]="user" />
      @if (isFreeBetFirst()) {
        <wz-free-bet />
      }
      <wz-user-profile-items [userInfo]="user" />
      @if (!isFreeBetFirst()) {
        <wz-free-bet />
      }
    } @else {
      <wz-load-state [reply]="record" />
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
  private readonly authState = inject(AuthStateService);
  private readonly users = inject(UserService);
  protected readonly userInfo = inject(SignedInUser).info;
  protected readonly record = keptResource({
    // Turns false into undefined, the value for which Angular's resources don't load; false itself
    // would count as a parameter like any other.
    params: () => this.authState.isAuthenticated() || undefined,
    // `takeUntil` stands before `tap`, so a reply that comes after the session has ended is not
    // saved as the user's record.
    stream: () =>
      this.users.pollIUserInfo().pipe(
        notEmpty(),
        takeUntil(this.authState.sessionEnded()),
        tap((info) => {
          this.users.saveIUserInfo(info);
        }),
      ),
  });
  private readonly viewType = inject(ViewTypeService);
  /** When they come later, they stand last: the menu never moves under a finger. */
  private readonly areFreeBetsKnown = inject(BalanceService).freeBetAccount() !== null;
  /**
   * `areFreeBetsKnown` is a plain boolean, read once when the component is made, so afterwards
   * only the view type can change this. On a phone, an account known by then puts the free bets
   * above the menu; one that was still null leaves them below, even after it arrives.
   */
  protected readonly isFreeBetFirst = computed(
    () => this.viewType.isViewTypeMobile() && this.areFreeBetsKnown,
  );
}
