/*
 * Shows a row of toggle buttons, one for each filter kind on offer, and hands a click to the
 * shared `LiveFilterService`. The pressed state comes back from the stream of that service and not
 * from the click, so a change or reset made on another screen shows here as well.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import layersOutline from 'icons/layers-outline.svg';
import playCircleOutline from 'icons/play-circle-outline.svg';
import pulseOutline from 'icons/pulse-outline.svg';
import { AppConfig } from '../../core/config/app-config';
import { IconComponent } from '../../core/ui/icon.component';
import { LiveFilterKind } from '../store/live-records';
import { LiveFilterService } from './live-filter.service';

/** Narrows every live screen to matches with a tracker, a stream or the bet builder. */
@Component({
  selector: 'wz-live-filter',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (item of items(); track item.kind) {
      <button
        type="button"
        [attr.aria-pressed]="item.kind === selectedFilter()"
        [attr.aria-label]="item.name | translate"
        (click)="filters.updateFilter(item.kind); chosen.emit()"
      >
        @if (item.icon) {
          <wz-icon [svg]="item.icon" />
        } @else {
          {{ item.name | translate }}
        }
      </button>
    }
  `,
  styleUrl: './live-filter.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveFilterComponent {
  /**
   * Fires on every click, even on the kind that is already selected and that `updateFilter`
   * ignores. The filter is updated first, so a listener finds the new kind in the service.
   */
  readonly chosen = output();

  protected readonly filters = inject(LiveFilterService);
  /**
   * The stream gives its current value on subscribing, so a button is marked from the first
   * rendering on.
   */
  protected readonly selectedFilter = toSignal(this.filters.getSelectedLiveFilterAsObservable());
  /**
   * The stream button needs the exact text 'true' in the configuration, and the bet builder button
   * follows the switch of the current view type. An entry without `icon` shows its translated name
   * instead.
   */
  protected readonly items = computed(() =>
    [
      { kind: LiveFilterKind.ALL, name: 'global.all', isShown: true },
      { kind: LiveFilterKind.LMT, name: 'live.match_tracker', icon: pulseOutline, isShown: true },
      {
        kind: LiveFilterKind.STREAM,
        name: 'live.stream',
        icon: playCircleOutline,
        isShown: AppConfig.icParams.enableMatchStream === 'true',
      },
      {
        kind: LiveFilterKind.BET_BUILDER,
        name: 'live.bet_builder',
        icon: layersOutline,
        isShown: this.filters.isBetBuilderEnabled(),
      },
    ].filter(({ isShown }) => isShown),
  );
}
