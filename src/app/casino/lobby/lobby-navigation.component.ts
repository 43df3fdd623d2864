/*
 * Holds the state of a lobby's navigation: which room is chosen, whether the search is open and
 * what is typed. The open search and the query are two-way models, so a parent can set them as
 * well as follow them, while a change of room is just announced and comes back through
 * currentRoom. Two effects run after rendering, as they need the finished elements: one centres
 * the chosen room's tab, the other focuses the search field.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import searchOutline from 'icons/search-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';
import { SearchFieldComponent } from '../../core/ui/search-field.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoLobby } from './lobby-records';
import { FAVORITES } from './lobby-rules';

/** The rooms of a lobby, and the search of its games. On a phone, one takes the place of the other. */
@Component({
  selector: 'wz-lobby-navigation',
  imports: [IconComponent, SearchFieldComponent, TranslatePipe],
  templateUrl: './lobby-navigation.component.html',
  styleUrl: './lobby-navigation.component.css',
  host: { '[class.desktop]': 'viewType.isViewTypeDesktop()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LobbyNavigationComponent {
  readonly lobby = input.required<CasinoLobby>();
  readonly currentRoom = input.required<string | null>();
  readonly showFavoriteGamesTab = input(false);
  readonly hideSearch = input(false);
  readonly searchSelected = model(false);
  readonly query = model('');
  readonly roomChanged = output<string>();

  protected readonly viewType = inject(ViewTypeService);
  protected readonly icon = searchOutline;
  protected readonly favorites = FAVORITES;
  private readonly field = viewChild(SearchFieldComponent);
  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  constructor() {
    // The chosen room stands in the middle, until the user moves the strip.
    afterRenderEffect(() => {
      // Reading the room here makes the effect run again when it changes; without a room, the
      // strip stays where it is.
      const strip = this.strip()?.nativeElement;
      const tab = this.currentRoom() && strip?.querySelector<HTMLElement>('.selectedGameType');
      // A tab 100 wide at offset 300 in a strip 200 wide gives 300 - (200 - 100) / 2 = 250, which
      // leaves 50 on either side. The browser limits values beyond either end.
      if (strip && tab) strip.scrollLeft = tab.offsetLeft - (strip.clientWidth - tab.offsetWidth) / 2;
    });
    afterRenderEffect(() => {
      if (this.searchSelected()) this.field()?.focus();
    });
  }

  /** Also where it has been open before. */
  focusSearch(): void {
    // Setting searchSelected to true once more would change nothing and wake no effect, so the
    // field is focused directly. Without a field, nothing happens.
    this.field()?.focus();
  }

  protected toggleSearch(): void {
    this.searchSelected.update((isOpen) => !isOpen);
  }
}
