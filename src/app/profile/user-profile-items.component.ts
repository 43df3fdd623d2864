/*
 * Draws the player's menu from `PROFILE_MENU`, leaving out what this player or this set of routes
 * has no use for. The user record and the duty to verify are signals, so the entries are worked
 * out anew when either changes. A click goes to `open`, which either opens the entry's page or,
 * where the entry names another way for this player, runs a method of the registration helper
 * instead.
 */
import { ChangeDetectionStrategy, Component, computed, inject, Injector, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'icons/chevron-forward-outline.svg';
import { IncodeService } from '../account/identity/incode.service';
import { NavService } from '../core/navigation/nav.service';
import { RoutePath } from '../core/navigation/route-path';
import { RouteTable } from '../core/navigation/route-table.service';
import { UserInfo } from '../core/session/user-info';
import { IconComponent } from '../core/ui/icon.component';
import { openOwnPage } from './open-own-page';
import { PROFILE_MENU, ProfileMenuEntry } from './profile-menu-entries';

/** The menu of the player's own pages: on a phone on the profile page, on a desktop beside each of them. */
@Component({
  selector: 'wz-user-profile-items',
  imports: [IconComponent, TranslatePipe],
  template: `
    <nav [attr.aria-label]="'profile.popup' | translate">
      @for (entry of entries(); track entry.route) {
        <div class="row" [class.selected]="isSelected(entry.route)">
          <button
            type="button"
            class="line"
            [attr.aria-current]="nav.currentOf(entry.route)"
            (click)="open(entry)"
          >
            <wz-icon [svg]="entry.icon" />
            <span class="text">
              <span class="name">{{ entry.label | translate }}</span>
              @if (entry.leadsOn) {
                <wz-icon [svg]="chevronForward" />
              }
            </span>
          </button>
        </div>
      }
    </nav>
  `,
  styleUrl: '../core/ui/list-row.css',
  styles: `
    nav {
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }

    .row:last-child .text,
    .selected .text {
      border-bottom-color: transparent;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfileItemsComponent {
  readonly userInfo = input.required<UserInfo>();

  private readonly incode = inject(IncodeService);
  /**
   * Kept because `RegistrationHelper` is imported only on a click: its class isn't there yet when
   * the fields are set, so it can't be injected like the others.
   */
  private readonly injector = inject(Injector);
  private readonly openPage = openOwnPage();
  private readonly routes = inject(RouteTable);
  protected readonly nav = inject(NavService);
  protected readonly chevronForward = chevronForwardOutline;
  private readonly mustVerify = computed(() => this.incode.isRequiredOf(this.userInfo()));
  /**
   * An entry needs a known route and must not be hidden. Without an `isShown` the call gives
   * undefined, which is not false, so the entry stays; comparing with `!== false` is what makes
   * the test optional.
   */
  protected readonly entries = computed(() =>
    PROFILE_MENU.filter(
      ({ route, isShown }) =>
        this.routes.has(route) && isShown?.(this.userInfo(), this.mustVerify()) !== false,
    ),
  );

  /** The payments stand for every page that has no entry of its own. */
  protected isSelected(route: string): boolean {
    // `nav` has a test of its own for the payments. Any other route counts as selected only when
    // `currentOf` says "page"; its other answers still reach `aria-current` in the template.
    return route === RoutePath.PAYMENTS
      ? this.nav.isUserPaymentsSelected()
      : this.nav.currentOf(route) === 'page';
  }

  protected async open({ route, road }: ProfileMenuEntry): Promise<void> {
    // `road` gives the name of a helper method, or nothing. An entry without a `road`, or one
    // whose `road` gives nothing for this player, opens its route.
    const otherWay = road?.(this.userInfo(), this.mustVerify());
    if (otherWay) {
      const { RegistrationHelper } = await import('../registration/registration-helper.service');
      await this.injector.get(RegistrationHelper)[otherWay]();
    } else this.openPage(route);
  }
}
