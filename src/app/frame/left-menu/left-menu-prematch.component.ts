/*
 * Joins the search field above the menu with the search page. Typing or clicking opens that page,
 * and the text goes on to the search service. Each change of route comes back through the
 * constructor's subscription: on the search page the field gets the focus after a delay, elsewhere
 * text and search are emptied.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, switchMap, timer } from 'rxjs';
import { NavService } from '../../core/navigation/nav.service';
import { RoutePath } from '../../core/navigation/route-path';
import { PAGE_ENTERS, SearchFieldComponent } from '../../core/ui/search-field.component';
import { SearchService } from '../../offer/client/search.service';
import { LeftMenuTopPrematchComponent } from './left-menu-top-prematch.component';
import { OfferTreeComponent } from './offer-tree.component';

/** The desktop's menu of everything that can be bet on before a match. */
@Component({
  selector: 'wz-left-menu-prematch',
  imports: [LeftMenuTopPrematchComponent, OfferTreeComponent, SearchFieldComponent],
  template: `
    <wz-search-field
      [text]="text()"
      (textChange)="onSearchTermChange($event)"
      (entered)="text.set('')"
      (click)="openSearch()"
    />
    <wz-left-menu-top-prematch [currentUrl]="currentUrl()" />
    <wz-offer-tree />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuPrematchComponent {
  private readonly nav = inject(NavService);
  private readonly navController = inject(NavController);
  private readonly search = inject(SearchService);
  private readonly route = toSignal(this.nav.getCurrentRouteUrlAsObservable(), { requireSync: true });
  protected readonly currentUrl = computed(() => this.route().currentRoute);

  /** Emptied whenever the user comes to the field; what was found stays until another text is typed. */
  protected readonly text = signal('');
  /**
   * Can be read only once the view exists and throws before that. The one reader waits for the
   * timer below.
   */
  private readonly field = viewChild.required(SearchFieldComponent);

  constructor() {
    this.nav
      .getCurrentRouteUrlAsObservable()
      .pipe(
        switchMap(() => {
          // switchMap drops a timer still running when the route changes again, so the field does
          // not take the focus on a page the user has already left.
          if (this.isSearchOpen()) return timer(PAGE_ENTERS);
          // An empty text does not open the search, so clearing up here cannot lead the user back
          // to the page just left.
          this.onSearchTermChange('');
          return EMPTY;
        }),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // Whoever has typed something in the meantime is not interrupted.
        if (!this.text()) this.field().focus();
      });
  }

  /** Also for what is typed without a click. */
  protected onSearchTermChange(text: string): void {
    this.text.set(text);
    this.search.onSearchTermChange(text);
    // The text is not trimmed, so a single blank opens the page too.
    if (text) this.openSearch();
  }

  protected openSearch(): void {
    // Clicks and keystrokes both end up here; the check keeps them from navigating again while the
    // page is open.
    if (!this.isSearchOpen()) void this.navController.navigateForward(RoutePath.SEARCH);
  }

  private isSearchOpen(): boolean {
    return this.nav.currentOf(RoutePath.SEARCH) === 'page';
  }
}
