/*
 * Lists notifications in a modal, cuts long bodies to a preview and opens the ticket that a bet or
 * payout is about. The list comes from the input until the store has been read, and from the store
 * afterwards. The stream of unread counts drives two things: a new read of the stored list, and
 * the clearing of a count that isn't zero. Which bodies are open is kept by uuid, apart from the
 * notifications, so it outlasts a new read of the list.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import chevronDownOutline from 'icons/chevron-down-outline.svg';
import chevronUpOutline from 'icons/chevron-up-outline.svg';
import informationCircleOutline from 'icons/information-circle-outline.svg';
import { distinctUntilChanged, filter, switchMap } from 'rxjs';
import { UtilsService } from '../core/device/utils.service';
import { closeWithSession } from '../core/overlays/close-with-session';
import { ModalId } from '../core/overlays/modal-id';
import { ModalHeaderComponent } from '../core/overlays/modal-header.component';
import { Overlays } from '../core/overlays/overlays.service';
import { PlatformTime } from '../core/platform-time';
import { UserNotification } from '../core/session/user-notification';
import { IconComponent } from '../core/ui/icon.component';
import { LoadStateComponent } from '../core/ui/load-state.component';
import { FcmService } from './fcm.service';
import { NotificationService } from './notification.service';

/** What the list shows of a notification. */
export type ListedNotification = Pick<
  UserNotification,
  'uuid' | 'notificationType' | 'title' | 'body' | 'createdTime' | 'data'
>;

/**
 * In UTF-16 units, as `length` and `slice` count. A body of exactly 120 is still shown whole, one
 * of 121 is cut.
 */
const PREVIEW_LENGTH = 120;
/** Always shown whole. */
const ABOUT_TICKETS = ['BET', 'PAYOUT'];

/** What the platform has told the user lately. What arrives while the list is open joins it, and counts as seen. */
@Component({
  selector: 'wz-notifications-modal',
  imports: [
    IconComponent,
    IonSpinner,
    LoadStateComponent,
    ModalHeaderComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './notifications-modal.component.html',
  styleUrl: './notifications-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationsModalComponent {
  /** As they were when the list was opened, newest first. */
  readonly notifications = input.required<readonly ListedNotification[] | null>();

  private readonly fcm = inject(FcmService);
  private readonly overlays = inject(Overlays);
  private readonly service = inject(NotificationService);
  private readonly time = inject(PlatformTime);
  private readonly utils = inject(UtilsService);
  /** The count is told anew after every change of the stored list. */
  private readonly stored = toSignal(
    this.service.getUnreadNotifications().pipe(switchMap(() => this.service.getAllNotifications())),
  );
  /**
   * `stored` is undefined until its first read has come back, and the input fills that gap. An
   * empty stored list is not nullish, so it is shown as empty and does not bring the input back.
   */
  protected readonly listed = computed(() => this.stored() ?? this.notifications());
  /**
   * The uuids of the notifications whose long body is shown whole.
   */
  private readonly opened = signal<readonly string[]>([]);
  /** The notification whose ticket is being loaded. */
  protected readonly loadingUuid = signal<string | null>(null);
  protected readonly icons = {
    down: chevronDownOutline,
    ticket: informationCircleOutline,
    up: chevronUpOutline,
  };

  constructor() {
    closeWithSession();
    // The order of the operators matters: zeros must pass `distinctUntilChanged` before `filter`
    // drops them. Counts of 2, 0, 2 clear twice; with the filter first, the second 2 would look
    // like a repetition and stay uncleared. Counts of 2, 2 clear once. `takeUntilDestroyed`
    // without an argument needs the injection context, which the constructor has.
    this.service
      .getUnreadNotifications()
      // A device that can't keep the marks tells the same count again.
      .pipe(distinctUntilChanged(), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => void this.service.clearNumberOfUnreadNotifications());
  }

  protected dismissModal(): void {
    void this.overlays.dismissModal(undefined, undefined, ModalId.notifications);
  }

  /**
   * Other types give undefined even when their data carries a ticket, and so does a bet or payout
   * that came without data.
   */
  protected ticketOf({ notificationType, data }: ListedNotification): string | undefined {
    return ABOUT_TICKETS.includes(notificationType) ? data?.ticketUuid : undefined;
  }

  protected async openTicketStatus(ticketUuid: string, notificationUuid: string): Promise<void> {
    // One ticket at a time for the whole list: a tap on another notification meanwhile is dropped,
    // not queued. Nothing is awaited between this check and the `set`, so two quick taps can't
    // both get through.
    if (this.loadingUuid()) return;
    this.loadingUuid.set(notificationUuid);
    try {
      await this.fcm.openTicketNotificationModal(ticketUuid);
    } finally {
      // Needed after a failure too, or the check at the top would refuse all later taps. The
      // failure itself still reaches the caller.
      this.loadingUuid.set(null);
    }
  }

  protected formatDate({ createdTime }: ListedNotification): string {
    return this.utils.getDateStr(createdTime, this.time.date().getTime());
  }

  /**
   * Depends on the length alone and not on whether the body is open, so it stays true for an open
   * one, which can then be closed again.
   */
  protected showMore({ notificationType, body }: ListedNotification): boolean {
    return !ABOUT_TICKETS.includes(notificationType) && body.length > PREVIEW_LENGTH;
  }

  /**
   * With a body of 200, a closed notification gives the first 120 and an open one all 200. Nothing
   * is appended to mark the cut.
   */
  protected getBody(notification: ListedNotification): string {
    const isCut = this.showMore(notification) && !this.isOpen(notification);
    return isCut ? notification.body.slice(0, PREVIEW_LENGTH) : notification.body;
  }

  protected isOpen({ uuid }: ListedNotification): boolean {
    return this.opened().includes(uuid);
  }

  protected toggleBody({ uuid }: ListedNotification): void {
    // Builds a new array both ways: a signal compares by identity, so changing the old one in
    // place would not update the view.
    this.opened.update((opened) =>
      opened.includes(uuid) ? opened.filter((other) => other !== uuid) : [...opened, uuid],
    );
  }
}
