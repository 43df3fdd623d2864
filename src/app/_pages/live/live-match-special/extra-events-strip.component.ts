/*
 * Renders a link to the extra events page for one running match, or nothing at all. One computed
 * count decides both whether the link is there and what it says. The partner's markets are counted
 * by the external id of the match, while the route behind the link takes its match code.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import playForwardOutline from 'icons/play-forward-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import { RoutePath } from '../../../core/navigation/route-path';
import { IconComponent } from '../../../core/ui/icon.component';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import { KeroEvents } from '../../../offer/extra-events/kero-events';

/** Leads to the extra events of a match, while their partner has it. */
@Component({
  selector: 'wz-extra-events-strip',
  imports: [IconComponent, RouterLink, TranslatePipe],
  template: `
    @let count = keroMarketCount();
    @if (count !== null) {
      <a [routerLink]="[page, liveMatch().matchCode]">
        <wz-icon [svg]="icons.extraEvents" />
        <span class="name">
          @if (count > 0) {
            {{
              (count > 1 ? 'kero.bets_available_multiple' : 'kero.bets_available_single')
                | translate: { num: count }
            }}
          } @else {
            {{ 'kero.menu_item' | translate }}
          }
        </span>
        <span class="play">{{ 'casino.playNow' | translate }}</span>
        <wz-icon [svg]="icons.forward" />
      </a>
    }
  `,
  styles: `
    a {
      display: flex;
      gap: var(--vx-space-2);
      align-items: center;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-3);
      margin-top: var(--vx-space-2);
      font: var(--vx-weight-name) var(--vx-type-body) var(--vx-font);
      color: var(--vx-text);
      text-decoration: none;
      background: var(--vx-surface-card);
    }
    a:focus-visible {
      outline-offset: -2px;
    }
    wz-icon {
      font-size: 1.25rem;
    }
    .name {
      flex: 1;
    }
    wz-icon,
    .play {
      color: var(--vx-accent-text);
    }
    :host-context(wz-desktop-app-layout) a {
      margin-block: 0 var(--vx-space-2);
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExtraEventsStripComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();

  /**
   * These are fields because a template reaches only the members of its component, not the imports
   * of the module.
   */
  protected readonly icons = { extraEvents: rocketOutline, forward: playForwardOutline };
  protected readonly page = RoutePath.KERO_SPORTS;
  private readonly kero = inject(KeroEvents);
  /**
   * Null and 0 mean different things to the template: null takes the whole strip away, while 0
   * keeps the link and only falls back to the general name without a number. A count of 1 takes
   * the singular text, 2 the plural one. So a missing count must not be turned into 0 on the way
   * here, or the link would also stand on matches without extra events.
   */
  protected readonly keroMarketCount = computed(() =>
    this.kero.getNumberOfMarkets(this.liveMatch().externalId),
  );
}
