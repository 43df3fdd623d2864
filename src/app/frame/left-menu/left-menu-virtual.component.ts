/*
 * Builds the links from the configured menu and the games on offer, and works out which of them to
 * mark. The menu and the games arrive separately, and the entries are computed anew when either
 * changes. The mark follows the current route, but it also depends on the entry marked before and
 * on how the last navigation came about.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { VirtualGamesService } from '../../casino/virtual/virtual-games.service';
import { isEnableVirtualTab, pageOfVirtualTab, shownAt } from '../../casino/virtual/virtual-menu';
import { ImageService } from '../../core/images/image.service';
import { NavService } from '../../core/navigation/nav.service';

/** The desktop's menu of virtual games: the first level of the operator's. */
@Component({
  selector: 'wz-left-menu-virtual',
  imports: [RouterLink, TranslatePipe],
  template: `
    <nav [attr.aria-label]="'virtual.menu' | translate">
      @for (entry of entries(); track entry.id) {
        @let isSelected = entry.id === menuId();
        <div class="row" [class.selected]="isSelected">
          <a
            class="line"
            [id]="entry.id"
            [routerLink]="entry.page"
            [attr.aria-current]="isSelected ? 'true' : null"
          >
            @if (entry.icon; as icon) {
              <img alt="" [src]="icon" />
            }
            <span class="text">
              <span class="name">{{ entry.name }}</span>
            </span>
          </a>
        </div>
      }
    </nav>
  `,
  styleUrl: '../../core/ui/list-row.css',
  styles: `
    nav {
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }
    img {
      flex: none;
      width: 1.25rem;
      height: 1.25rem;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuVirtualComponent {
  private readonly images = inject(ImageService);
  private readonly router = inject(Router);
  private readonly virtual = inject(VirtualGamesService);
  /**
   * Empty until the games arrive, so that `isEnableVirtualTab` has a map to look into from the
   * start.
   */
  private readonly games = toSignal(this.virtual.getVirtualGames(), { initialValue: new Map() });
  private readonly menu = toSignal(this.virtual.getVirtualMenuConfiguration(), { initialValue: [] });
  private readonly route = toSignal(inject(NavService).getCurrentRouteUrlAsObservable(), {
    requireSync: true,
  });

  /**
   * `parseUrl` turns the page into a `UrlTree`, which `RouterLink` takes as it is. As a plain
   * string it would be read as a path, and a query in it would be escaped.
   */
  protected readonly entries = computed(() =>
    this.menu()
      .filter((node) => isEnableVirtualTab(node, this.games()))
      .map((node) => ({
        id: node.id,
        name: node.name,
        icon: node.menuIcon ? this.images.getImageForResourceId(node.menuIcon) : null,
        page: this.router.parseUrl(pageOfVirtualTab(node)),
      })),
  );
  /**
   * Both sides go through `shownAt`, so that they are compared in the same form; the tree is
   * turned back into a string for that. If two entries share a page, the first one wins.
   */
  private readonly entryInView = computed(() => {
    const shown = shownAt(this.route().currentRoute);
    return this.entries().find(({ page }) => shownAt(this.router.serializeUrl(page)) === shown)?.id ?? null;
  });
  /** An entry stays marked on the way into its groups. The way back can lead to any page, and so do lobbies. */
  protected readonly menuId = linkedSignal<{ url: string; inView: string | null }, string | null>({
    // The URL is part of the source so that the mark is judged again on a move between two pages
    // that both belong to no entry, where `inView` stays null.
    source: () => ({ url: this.route().currentRoute, inView: this.entryInView() }),
    // An entry in view wins, even on the way back. Otherwise, with `a` marked, a click to a page
    // of no entry keeps `a`, whereas the browser's back button or a URL under `/lobby/` clears it.
    // With nothing marked before, the result is null.
    computation: ({ url, inView }, previous) => {
      const isWayBack = this.router.lastSuccessfulNavigation()?.trigger === 'popstate';
      const isElsewhere = isWayBack || url.startsWith('/lobby/');
      return inView ?? (isElsewhere ? null : (previous?.value ?? null));
    },
  });
}
