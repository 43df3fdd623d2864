/*
 * Four sources, each read as a signal, feed one computed pair of rows that stripRows builds, so
 * any late answer redraws the menu. From these rows and the address in view follow the names of
 * the marked entries, and when those change, the marked elements are scrolled into view after the
 * render. A click ends in one of four ways: the browser keeps it, nothing happens, the toolbar
 * service takes an entry of the operator's, or the route or outside page of the entry is opened.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { LobbyService } from '../../casino/lobby/lobby.service';
import { VirtualGamesService } from '../../casino/virtual/virtual-games.service';
import { AppConfig } from '../../core/config/app-config';
import { ImageService } from '../../core/images/image.service';
import { NavService } from '../../core/navigation/nav.service';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { texts } from '../../core/texts/texts';
import { OpenPages } from '../open-pages';
import { ScrollRowComponent } from './scroll-row.component';
import { StripEntry, stripRows } from './strip-entries';
import { isBettingJackpot, isComingSoon } from './toolbar-item';
import { ToolbarService } from './toolbar.service';

/** The main menu of the desktop: the areas of the client, and a second row with the operator's own entries. */
@Component({
  selector: 'wz-scroll-toolbar',
  imports: [NgTemplateOutlet, ScrollRowComponent, TranslatePipe],
  templateUrl: './scroll-toolbar.component.html',
  styleUrl: './scroll-toolbar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScrollToolbarComponent {
  private readonly browser = inject(InAppBrowserService);
  private readonly images = inject(ImageService);
  private readonly pages = inject(OpenPages);
  private readonly router = inject(Router);
  private readonly text = texts();
  private readonly toolbar = inject(ToolbarService);
  private readonly translate = inject(TranslateService);

  private readonly toolbarConfig = toSignal(this.toolbar.getDesktopToolbarConfiguration());
  /**
   * The keys are the item objects themselves, so a new list of entries finds no address here until
   * its own map arrives. Until then a game entry has no route and is not marked.
   */
  private readonly gameRoutes = toSignal(this.toolbar.getGameRoutes(), { initialValue: new Map() });
  private readonly lobbies = toSignal(inject(LobbyService).getILobbiesInfo());
  private readonly virtualMenu = toSignal(inject(VirtualGamesService).getVirtualMenuConfiguration());
  protected readonly currentUrl = toSignal(
    inject(NavService)
      .getCurrentRouteUrlAsObservable()
      .pipe(map(({ currentRoute }) => currentRoute)),
    { initialValue: '' },
  );

  protected readonly rows = computed(() => {
    // The value is not used. Reading it makes the rows depend on the language, so that their names
    // are built again when it changes.
    this.translate.currentLang();
    // Null for a source means that it may still answer, and stripRows cuts the row there. Once it
    // is late, a silent source counts as empty, and what stands behind it can show.
    const isLate = this.pages.isLate();
    return stripRows({
      icParams: AppConfig.icParams,
      items: this.toolbarConfig() ?? (this.toolbar.hasAnswered() || isLate ? [] : null),
      lobbies: this.lobbies() ?? (isLate ? {} : null),
      virtualMenu: this.virtualMenu() ?? (isLate ? [] : null),
      gameRoutes: this.gameRoutes(),
      text: this.text,
      isOpen: (route) => this.pages.isOpen(route),
    });
  });

  /** Changes with the page, and when the entry of the page in view comes late. */
  private readonly marked = computed(() => {
    const { main, secondary } = this.rows();
    // Joined to one string, because a computed compares by value: rows that are rebuilt with the
    // same entries marked don't scroll the menu again.
    return [...main, ...secondary]
      .filter(({ isMarked }) => isMarked?.(this.currentUrl()))
      .map(({ name }) => name)
      .join();
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Runs after rendering, since the query below needs the classes of the new state in the DOM.
    // The call of marked is there only as the dependency that starts it again.
    afterRenderEffect(() => {
      this.marked();
      for (const marked of host.querySelectorAll('.selected')) bringIntoView(marked);
    });
  }

  protected getImageFromResource({ item }: StripEntry): string | null {
    // The test is for null or undefined and not for truth, so an iconId of 0 still gets its image.
    return (item?.iconId ?? null) === null ? null : this.images.getImageForResourceId(item?.iconId ?? '');
  }

  /** Operators style these two kinds by their names. */
  protected captionClass({ item }: StripEntry): string {
    if (!item) return '';
    if (isComingSoon(item)) return 'header-content--text-soon';
    return isBettingJackpot(item) ? 'header-content--betting-jackpot' : '';
  }

  protected open(event: MouseEvent, entry: StripEntry): void {
    const { item, route, page, name } = entry;
    // The browser opens a tab or a window of its own.
    if (route && (event.ctrlKey || event.metaKey || event.shiftKey)) return;
    // From here on the client does the leading. Without this the browser would follow a link as
    // well and load the page anew.
    event.preventDefault();
    if (entry.isSection && entry.isMarked?.(this.currentUrl())) return;
    // The item goes first even if the entry has a route, because the service also looks for
    // matches, passes on the league to open and finds the game to play.
    if (item) void this.toolbar.processToolbarNavigation(item, this.lobbies() ?? {});
    else if (route) void this.router.navigateByUrl(route);
    else if (page) this.browser.openOperatorPage(page, name);
  }
}

/** In pixels: the room of an arrow. */
const BESIDE = 32;

/** Not by `scrollIntoView`: the keyboard would go on from there, past the links that lead to the page. */
function bringIntoView(entry: Element): void {
  const track = entry.closest('.track');
  if (!track) return;
  const { left, right } = entry.getBoundingClientRect();
  const view = track.getBoundingClientRect();
  const before = left - BESIDE - view.left;
  // With a view from 0 to 500, an entry from 480 to 560 gives before = 448, so the track moves on
  // by 560 + 32 - 500 = 92. An entry that starts at -40 gives before = -72 and moves it back by
  // 72. One that fits with room on both sides adds 0.
  track.scrollLeft += before < 0 ? before : Math.max(0, right + BESIDE - view.right);
}
