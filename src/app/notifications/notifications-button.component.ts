/*
 * Shows a button with the number of unread notifications and opens the list in a modal. The number
 * follows the notification service by itself, while the list is read from the history at each
 * opening and handed over as an input.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import notificationsOutline from 'icons/notifications-outline.svg';
import { ModalId } from '../core/overlays/modal-id';
import { oneAtATime } from '../core/overlays/one-at-a-time';
import { Overlays } from '../core/overlays/overlays.service';
import { IconComponent } from '../core/ui/icon.component';
import { NotificationService } from './notification.service';

/** The bell of the top bars: how much is new, and the way to it. */
@Component({
  selector: 'wz-notifications-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="
        ('profile_settings.notification' | translate) + (unread() ? ' (' + unread() + ')' : '')
      "
      (click)="openNotificationModal()"
    >
      <wz-icon [svg]="icon" />
      @if (unread()) {
        <span>{{ unread() }}</span>
      }
    </button>
  `,
  styleUrl: './notifications-button.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationsButtonComponent {
  private readonly notifications = inject(NotificationService);
  private readonly overlays = inject(Overlays);
  protected readonly icon = notificationsOutline;
  /**
   * Undefined until a first count has come, which the template treats like zero: no badge, and no
   * number in the label. A button created later gets the latest count at once, since the service
   * replays it.
   */
  protected readonly unread = toSignal(this.notifications.getUnreadNotifications());

  protected readonly openNotificationModal = oneAtATime(async () => {
    // Null when nobody is signed in or nothing is stored; the modal has to cope with it.
    const notifications = await this.notifications.getAllNotifications();
    // The dynamic import keeps the modal's code from being loaded along with the button.
    const load = async () => (await import('./notifications-modal.component')).NotificationsModalComponent;
    await this.overlays.modal(load, {
      id: ModalId.notifications,
      name: 'l_notification.bar.title',
      cssClass: 'custom-modal custom-modal-notifications',
      componentProps: { notifications },
    });
  });
}
