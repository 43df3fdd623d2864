/*
 * Turns result notifications on or off for a group of matches on one ticket. What is shown is
 * derived from the inputs and the two push services, so the switch holds no state of its own;
 * `change` asks for permission where needed, then hands the matches to the results service.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Overlays } from '../core/overlays/overlays.service';
import { texts } from '../core/texts/texts';
import { SwitchComponent } from '../core/ui/switch.component';
import { PushService } from '../notifications/push/push.service';
import { hasResultAhead } from '../notifications/push/result-topics';
import { ResultsNotificationService } from '../notifications/push/results-notification.service';
import { ITicket, TicketStatusMatch } from './played-ticket';

/** Lets the player hear how matches of a ticket end, as long as one is still to end. */
@Component({
  selector: 'wz-result-switch',
  imports: [SwitchComponent],
  template: `
    @if (isOffered()) {
      <wz-switch [isOn]="isOn()" [isDisabled]="results.isBusy()" [label]="label()" [change]="change">
        <ng-content />
      </wz-switch>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultSwitchComponent {
  readonly ticket = input.required<ITicket>();
  readonly matches = input.required<TicketStatusMatch[]>();
  readonly label = input<string>();

  private readonly pushes = inject(PushService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  protected readonly results = inject(ResultsNotificationService);

  /**
   * When this is empty, `every` in `isOn` gives true, but `isOffered` is false then and hides the
   * switch.
   */
  private readonly ahead = computed(() => this.matches().filter(hasResultAhead));
  protected readonly isOffered = computed(
    () =>
      this.ahead().length > 0 &&
      this.results.isResultsNotificationEnabled() &&
      this.pushes.showMatchResultNotificationIcon(),
  );
  /** What has ended can't be switched on any more, so it doesn't count. */
  protected readonly isOn = computed(() =>
    this.ahead().every((match) => this.results.isMatchSubscribedForNotifications(this.ticket(), match)),
  );

  /**
   * An arrow function, because the switch receives it as an input and calls it without this
   * component as `this`.
   */
  protected readonly change = async (isWanted: boolean): Promise<void> => {
    // Read before the first await, so that the request concerns the ticket the player tapped, even
    // if the inputs change meanwhile.
    const [ticket, matches] = [this.ticket(), this.matches()];
    // The player reads why when none can come.
    if (isWanted && !(await this.pushes.allowPushes())) return;
    const isDone = isWanted
      ? await this.results.subscribeMatchesForNotification(ticket, matches)
      : await this.results.unsubscribeMatchesForNotification(ticket, matches);
    // Either call reports failure as false, so one message serves both directions.
    if (!isDone) void this.overlays.toast({ message: this.text('message.not_saved'), color: 'danger' });
  };
}
