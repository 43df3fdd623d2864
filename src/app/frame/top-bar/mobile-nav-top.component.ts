/*
 * Gives the mobile bar's template its data and holds whether the search field is open. The page's
 * settings come in through bar, while the session, payments and way back come from injected
 * services. Closing the field goes through toggleSearchField, which first empties the
 * ListSearchComponent so that the page's list is no longer narrowed.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'icons/chevron-back-outline.svg';
import personCircleOutline from 'icons/person-circle-outline.svg';
import refreshOutline from 'icons/refresh-outline.svg';
import searchOutline from 'icons/search-outline.svg';
import walletOutline from 'icons/wallet-outline.svg';
import { UtilsService } from '../../core/device/utils.service';
import { RoutePath } from '../../core/navigation/route-path';
import { hasCrmInbox } from '../../core/outside/crm-inbox';
import { AuthStateService } from '../../core/session/auth-state.service';
import { NotificationsButtonComponent } from '../../notifications/notifications-button.component';
import { GiftBadgeComponent } from '../../profile/gifts/gift-badge.component';
import { PaymentsEntry } from '../../payments/menu/payments-entry.service';
import { LogoComponent } from '../logo.component';
import { OpenPages } from '../open-pages';
import { CrmInboxComponent } from './crm-inbox.component';
import { ListSearchComponent } from './list-search.component';
import { TopBar } from './top-bar';
import { IconComponent } from '../../core/ui/icon.component';
import { WayBack } from '../../core/navigation/way-back';

@Component({
  selector: 'wz-mobile-nav-top',
  imports: [
    CrmInboxComponent,
    GiftBadgeComponent,
    IconComponent,
    LogoComponent,
    NotificationsButtonComponent,
    RouterLink,
    ListSearchComponent,
    TranslatePipe,
  ],
  templateUrl: './mobile-nav-top.component.html',
  styleUrl: './mobile-nav-top.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileNavTopComponent {
  /**
   * Set by NavTopComponent under this very name. It is the same TopBar object that the desktop bar
   * would get, and reading it before it is set throws.
   */
  readonly bar = input.required<TopBar>();

  protected readonly authState = inject(AuthStateService);
  protected readonly pages = inject(OpenPages);
  protected readonly payments = inject(PaymentsEntry);
  protected readonly wayBack = inject(WayBack);
  protected readonly path = RoutePath;
  protected readonly hasCrmInbox = hasCrmInbox;
  protected readonly icons = {
    back: chevronBackOutline,
    profile: personCircleOutline,
    reload: refreshOutline,
    search: searchOutline,
    wallet: walletOutline,
  };

  /**
   * Starts closed. Setting it to false by another way than toggleSearchField would skip the
   * clearing and leave the list filtered with no field in sight.
   */
  protected readonly visibleSearch = signal(false);
  /** By its name: its class would load the field with the bar. */
  private readonly search = viewChild<ListSearchComponent>('search');

  /**
   * Has to stand above isIosAndPwa: field initialisers run from top to bottom, and that one calls
   * utils at once.
   */
  private readonly utils = inject(UtilsService);
  /** There the page has no browser around it that could reload it. */
  protected readonly isIosAndPwa = this.utils.isPlatformIos() && this.utils.isPWA();

  /**
   * Serves both ways. On opening, search() is undefined because no field is rendered, so nothing
   * is cleared and false becomes true. On closing with "real" typed, clear() sends the empty text
   * to the search service first, and then true becomes false.
   */
  protected toggleSearchField(): void {
    this.search()?.clear();
    this.visibleSearch.update((isVisible) => !isVisible);
  }

  protected reloadPage(): void {
    // Loads the whole document again, so whatever the client holds only in memory, such as its
    // signals, is lost.
    location.reload();
  }
}
