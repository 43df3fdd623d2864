/*
 * Shows the player's limits by kind and period, and opens a modal to change one of them. Page and
 * modal share the limits service, so a saved change shows here without being handed back. The page
 * also watches the start times of planned limits and loads the limits again once one has passed.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import timeOutline from 'icons/time-outline.svg';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PlatformTime } from '../../core/platform-time';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { IconComponent } from '../../core/ui/icon.component';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { PERIOD_LABELS } from './period-labels';
import { LimitKind, LimitPeriod } from './user-limits';
import { UserLimitsService } from './user-limits.service';

/** The player's limits: what holds now, and what will hold from when. */
@Component({
  selector: 'wz-user-limits',
  imports: [DatePipe, IconComponent, IonButton, LoadStateComponent, NumberFormatPipe, TranslatePipe],
  templateUrl: './user-limits.component.html',
  styleUrl: './user-limits.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserLimitsComponent {
  private readonly overlays = inject(Overlays);
  private readonly time = inject(PlatformTime);
  protected readonly limits = inject(UserLimitsService);
  protected readonly icons = { time: timeOutline };
  /**
   * These are keys into the service's limits and into the platform's answer, so their spelling
   * matters.
   */
  protected readonly kinds: readonly LimitKind[] = ['deposite', 'betting', 'losses'];
  /**
   * `Object.entries` types its keys as plain strings, hence the cast. The order is that of the
   * record: daily, weekly, month.
   */
  protected readonly periods = Object.entries(PERIOD_LABELS) as [LimitPeriod, string][];

  /** Whether a new limit has come to hold since the limits were asked for. */
  private readonly hasBegun = computed(() =>
    Object.values(this.limits.userLimits())
      .flatMap((periods) => Object.values(periods))
      .some(({ startingFrom }) => this.time.hasPassed(startingFrom)),
  );

  constructor() {
    // Depends on `hasBegun` alone, and so runs again when that flips, not whenever the limits or
    // the time change. `untracked` keeps signals that the reload may read from becoming triggers
    // too.
    effect(() => {
      if (this.hasBegun()) untracked(() => this.limits.load.reload());
    });
  }

  protected readonly openModal = oneAtATime(async (depBetLos: LimitKind, period: LimitPeriod) => {
    // Imported on demand, so the modal's code is fetched when a limit is first opened.
    const load = async () => (await import('./user-limits-modal.component')).UserLimitsModalComponent;
    const modal = await this.overlays.modal(load, {
      name: 'limits.dialog_header',
      componentProps: { depBetLos, period },
      cssClass: 'custom-modal-limits',
    });
    // Selects the amount that the modal has filled in, so that typing replaces it. Without an
    // `ion-input` this step is skipped.
    const field = await modal.querySelector('ion-input')?.getInputElement();
    field?.select();
  });
}
