import { LocationChangeListener, PathLocationStrategy } from '@angular/common';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { isLeaving } from '../outside/post-form';
import { Layers } from './layers';

/** Where an entry of the browser's history stands: its page, and how many layers lie over that page. */
export interface Place {
  page: number;
  layer: number;
  /** The address of the page before, if there is one. */
  before?: string;
}

/** What the router has written on an entry that does not last. */
interface Note {
  state: unknown;
  address: string;
  isNewPage: boolean;
}

/** Milliseconds. A layer often closes because a page or another layer follows, which takes over its entry. */
const UNTIL_TIDY = 300;

/**
 * The addresses of the pages, with an entry of its own for each layer over a page. The browser's way back
 * then closes what lies on top; the router hears only of pages.
 */
@Injectable()
export class LayerHistory extends PathLocationStrategy {
  private readonly injector = inject(Injector);
  private readonly layers = inject(Layers);

  private here = placeOf(history.state) ?? { page: 0, layer: 0 };
  /** How many entries for layers this page has, with those that the way forward leads to. */
  private deepest = this.here.layer;
  /** The page on which we are going to another entry by ourselves. The browser takes a moment for it. */
  private movingOn: number | null = null;
  private note: Note | null = null;
  private tidying?: ReturnType<typeof setTimeout>;

  /** Called once, when the client starts. After a reload, the layers of before are closed. */
  override onPopState(listener: LocationChangeListener): void {
    super.onPopState((event) => {
      if (event.type !== 'popstate' || this.leadsToPage(event.state)) listener(event);
    });
    this.layers.changed.subscribe(() => {
      this.follow();
    });
    // A step back would call off the page that the browser is fetching.
    addEventListener('beforeunload', () => {
      clearTimeout(this.tidying);
    });
    this.tidySoon();
  }

  /** A page that was opened from a layer takes the place of that layer. */
  override pushState(state: unknown, title: string, url: string, query: string): void {
    const isOnLayer = this.here.layer > 0;
    this.here = this.nextPage();
    this.deepest = 0;
    const placed = withPlace(state, this.here);
    if (isOnLayer) super.replaceState(placed, title, url, query);
    else super.pushState(placed, title, url, query);
    this.note = this.movingOn === null ? null : { state, address: location.href, isNewPage: true };
    this.tidySoon();
  }

  override replaceState(state: unknown, title: string, url: string, query: string): void {
    super.replaceState(withPlace(state, this.here), title, url, query);
    if (this.here.layer > 0 || this.movingOn !== null) {
      this.note = { state, address: location.href, isNewPage: this.note?.isNewPage ?? false };
    }
  }

  override back(): void {
    // While we are moving, the entry before this one would only be where we are going.
    if (this.movingOn === null) step(-1);
    else super.back();
  }

  /** Takes in where the browser has gone. */
  private leadsToPage(state: unknown): boolean {
    const from = this.here;
    // An address that was changed by hand has no place yet.
    this.here = placeOf(state) ?? { page: from.page + 1, layer: 0 };

    if (this.here.page === this.movingOn) {
      this.movingOn = null;
      this.copyNote();
      this.follow();
      return false;
    }
    if (this.here.page !== from.page) {
      this.movingOn = this.note = null;
      this.deepest = this.here.layer;
      this.layers.closeAll();
      this.tidySoon();
      return true;
    }
    if (this.here.layer < from.layer) {
      this.copyNote();
      void this.goBack();
    } else this.tidySoon();
    return false;
  }

  private nextPage(): Place {
    return { page: this.here.page + 1, layer: 0, before: this.path() };
  }

  private async goBack(): Promise<void> {
    if (this.layers.count === 0) {
      // The user meant the page before: what this entry was for has been closed.
      step(-1 - this.here.layer);
      return;
    }
    await this.layers.closeTop();
    this.follow();
  }

  private copyNote(): void {
    if (!this.note) return;
    const { state, address, isNewPage } = this.note;
    const isOnLayer = this.here.layer > 0;
    if (isNewPage) this.here = this.nextPage();
    const placed = withPlace(state, this.here);
    if (isNewPage && !isOnLayer) history.pushState(placed, '', address);
    else history.replaceState(placed, '', address);
    if (this.here.layer === 0) this.note = null;
  }

  /** Each open layer has an entry. Those of closed ones are left a little later. */
  private follow(): void {
    if (this.movingOn !== null) return;
    const missing = this.layers.count - this.here.layer;
    const ahead = Math.min(missing, this.deepest - this.here.layer);
    if (missing < 0) this.tidySoon();
    else if (ahead > 0) this.move(ahead);
    else {
      for (let added = 0; added < missing; added++) {
        this.here = { ...this.here, layer: this.here.layer + 1 };
        history.pushState(withPlace(history.state, this.here), '');
      }
      this.deepest = this.here.layer;
    }
  }

  private tidySoon(): void {
    clearTimeout(this.tidying);
    this.tidying = setTimeout(() => {
      const closed = this.here.layer - this.layers.count;
      // The layer may have closed only after that.
      if (isLeaving() || this.injector.get(Router).currentNavigation()) this.tidySoon();
      else if (closed > 0 && this.movingOn === null) this.move(-closed);
      else this.follow();
    }, UNTIL_TIDY);
  }

  private move(entries: number): void {
    this.movingOn = this.here.page;
    step(entries);
  }
}

/** Only newer browsers have it. */
interface Navigation {
  currentEntry: NavigationHistoryEntry | null;
  entries(): NavigationHistoryEntry[];
  traverseTo(key: string): Record<'committed' | 'finished', Promise<unknown>>;
}

/** Counts only the client's own entries, not the steps that an outside page has made in its frame. */
function step(entries: number): void {
  const { navigation } = window as { navigation?: Navigation };
  const target = navigation?.entries()[(navigation.currentEntry?.index ?? NaN) + entries];
  if (!navigation || !target) {
    history.go(entries);
    return;
  }
  const { committed, finished } = navigation.traverseTo(target.key);
  // Another step may take its place.
  for (const end of [committed, finished]) end.catch(() => undefined);
}

const placeOf = (state: unknown): Place | undefined => (state as { place?: Place } | null)?.place;

const withPlace = (state: unknown, place: Place): object => ({ ...(state as object | null), place });
