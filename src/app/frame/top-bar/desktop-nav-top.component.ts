/*
 * Gives the desktop bar's template what it works with: the page's settings from bar, the session,
 * the chats, the payments entry and the route services. Its only own state is showProfileModal,
 * which the two profile methods change. NavTopComponent loads the class by a dynamic import, so a
 * static import from code that loads at the start would bring it and its dependencies in early.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import chatbubblesOutline from 'icons/chatbubbles-outline.svg';
import personCircleOutline from 'icons/person-circle-outline.svg';
import { LoginService } from '../../account/login.service';
import { hasCrmInbox } from '../../core/outside/crm-inbox';
import { LiveChatService } from '../../core/outside/live-chat.service';
import { SprinklrChatService } from '../../core/outside/sprinklr-chat.service';
import { RoutePath } from '../../core/navigation/route-path';
import { RouteTable } from '../../core/navigation/route-table.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { SignedInUser } from '../../core/session/signed-in-user';
import { IconComponent } from '../../core/ui/icon.component';
import { NotificationsButtonComponent } from '../../notifications/notifications-button.component';
import { GiftBadgeComponent } from '../../profile/gifts/gift-badge.component';
import { GiftsButtonComponent } from '../../profile/gifts/gifts-button.component';
import { ProfileModalComponent } from '../../profile/profile-modal.component';
import { PaymentsEntry } from '../../payments/menu/payments-entry.service';
import { LogoComponent } from '../logo.component';
import { OpenPages } from '../open-pages';
import { CrmInboxComponent } from './crm-inbox.component';
import { ScrollToolbarComponent } from '../toolbar/scroll-toolbar.component';
import { TopBar } from './top-bar';

@Component({
  selector: 'wz-desktop-nav-top',
  imports: [
    CrmInboxComponent,
    GiftBadgeComponent,
    GiftsButtonComponent,
    IconComponent,
    IonButton,
    LogoComponent,
    NotificationsButtonComponent,
    ProfileModalComponent,
    RouterLink,
    ScrollToolbarComponent,
    TranslatePipe,
  ],
  templateUrl: './desktop-nav-top.component.html',
  styleUrl: './desktop-nav-top.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopNavTopComponent {
  /**
   * NavTopComponent hands this over by name, as the key "bar" of its inputs object, so a new name
   * here needs the same one there. As a required input it throws when read before it is set, for
   * instance in a constructor.
   */
  readonly bar = input.required<TopBar>();

  private readonly loginService = inject(LoginService);
  protected readonly authState = inject(AuthStateService);
  protected readonly liveChat = inject(LiveChatService);
  protected readonly sprinklrChat = inject(SprinklrChatService);
  /**
   * Only the info is kept from the service, so the template cannot reach the rest of it.
   */
  protected readonly userInfo = inject(SignedInUser).info;
  protected readonly pages = inject(OpenPages);
  protected readonly payments = inject(PaymentsEntry);
  /**
   * A template sees the members of its class and not the imports of the file, so RoutePath needs a
   * field.
   */
  protected readonly path = RoutePath;
  protected readonly registrationPage = '/registration';
  protected readonly routes = inject(RouteTable);
  protected readonly hasCrmInbox = hasCrmInbox;
  protected readonly icons = { chat: chatbubblesOutline, profile: personCircleOutline };
  protected readonly showProfileModal = signal(false);

  protected openProfileModal(): void {
    // This flips the value, so a second call while the modal is shown closes it again.
    this.showProfileModal.update((shown) => !shown);
  }

  protected closeProfileModal(): void {
    // Sets a fixed value where openProfileModal flips it, so closing twice leaves the modal closed
    // and the second call notifies nobody.
    this.showProfileModal.set(false);
  }

  protected openLogin(): void {
    // The promise is dropped on purpose with void: nothing in this bar waits for the login to end.
    void this.loginService.openLoginModal();
  }
}
