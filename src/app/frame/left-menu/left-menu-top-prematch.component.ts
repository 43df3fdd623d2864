/*
 * Draws a fixed set of links to pages of the offer, less those that `OpenPages` doesn't report as
 * open. The parent passes in the current URL, and the row whose route equals it is marked, both by
 * its class and by `aria-current`. Nothing is chosen in here: a click navigates through
 * `RouterLink`, and the mark moves when the parent passes the new URL.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForward from 'icons/chevron-forward-outline.svg';
import flashOutline from 'icons/flash-outline.svg';
import podiumOutline from 'icons/podium-outline.svg';
import pricetagOutline from 'icons/pricetag-outline.svg';
import timeOutline from 'icons/time-outline.svg';
import { RoutePath } from '../../core/navigation/route-path';
import { IconComponent } from '../../core/ui/icon.component';
import { OpenPages } from '../open-pages';

/**
 * Shown in this order. A route serves as the link's target, as the key of its row and as what is
 * compared with the current URL, so it must not occur twice.
 */
const LINKS = [
  { route: RoutePath.TOP_OFFER, icon: podiumOutline, label: 'menu_left.top_matches' },
  { route: RoutePath.TIMELINE, icon: timeOutline, label: 'title.time_offer' },
  { route: RoutePath.BONUS_OFFER, icon: pricetagOutline, label: 'title.bonus_tip' },
  { route: RoutePath.SUPER_OFFER, icon: flashOutline, label: 'menu_left.super_match' },
];

/** The ways into the offer that aren't a sport. */
@Component({
  selector: 'wz-left-menu-top-prematch',
  imports: [IconComponent, RouterLink, TranslatePipe],
  template: `
    @for (link of links(); track link.route) {
      @let isSelected = link.route === currentUrl();
      <div class="row" [class.selected]="isSelected">
        <a class="line" [routerLink]="link.route" [attr.aria-current]="isSelected ? 'page' : null">
          <wz-icon [svg]="link.icon" />
          <span class="text">
            <span class="name">{{ link.label | translate }}</span>
            <wz-icon [svg]="chevronForward" />
          </span>
        </a>
      </div>
    }
  `,
  styleUrl: '../../core/ui/list-row.css',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuTopPrematchComponent {
  /**
   * Compared as a whole: a URL with a query string or a further segment after the route marks no
   * row.
   */
  readonly currentUrl = input.required<string>();

  protected readonly chevronForward = chevronForward;
  private readonly pages = inject(OpenPages);
  protected readonly links = computed(() => LINKS.filter(({ route }) => this.pages.isOpen(route)));
}
