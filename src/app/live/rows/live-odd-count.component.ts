/*
 * Draws a "+N" badge with the playable odds of the page's bet types less those the row displays,
 * or a lock while the status is STOPPED. The count is a computed signal over three inputs, and
 * signals compare by identity: odds changed inside the same map are counted only when the odds
 * input gets a new object, as liveOdds gives at each event.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';
import { isPlayable } from '../odds/live-helper.service';
import type { LiveOddsNow } from '../store/live-match';

/** How many more odds the page of the match has, or a lock while nobody can bet on it. */
@Component({
  selector: 'wz-live-odd-count',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (liveStatus() === 'STOPPED') {
      <span class="lock" role="img" [attr.aria-label]="'live.locked' | translate"
        ><wz-icon [svg]="lock"
      /></span>
    } @else if (getOddsCount() > 0) {
      <span class="badge">+{{ getOddsCount() }}</span>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .lock {
      display: flex;
      font-size: 0.875rem;
    }
  `,
  styleUrl: '../../offer/rows/match-badge.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveOddCountComponent {
  readonly odds = input.required<LiveOddsNow>();
  /** Those that the page of the match shows. */
  readonly tipTypesBP = input.required<ReadonlySet<number>>();
  readonly displayedOddCount = input.required<number>();
  readonly liveStatus = input.required<string | undefined>();

  protected readonly lock = lockClosedOutline;
  protected readonly getOddsCount = computed(() => {
    const { betMap } = this.odds();
    let playable = 0;
    // With 3 playable odds under one type, 2 under another and 2 on display, the badge reads +3.
    // The map has strings as keys, hence String(); an absent map or type adds nothing.
    for (const tipType of this.tipTypesBP()) {
      for (const odd of betMap?.get(String(tipType))?.values() ?? []) if (isPlayable(odd)) playable++;
    }
    // Falls to 0 or below when the row displays as many as are playable or more; the template then
    // draws no badge.
    return playable - this.displayedOddCount();
  });
}
