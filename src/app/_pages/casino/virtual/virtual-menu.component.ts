/*
 * Joins two loads, the configured menu and the map of games, into the entries of one group. The
 * group is found by its id, and each of its nodes gets a picture and, if it is enabled, a page to
 * open. Both menu pages use this component through its two selectors and differ in isGrid. Until
 * the loads arrive, an empty list and an empty map let the computed values work without special
 * cases.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { VirtualGamesService } from '../../../casino/virtual/virtual-games.service';
import { findVirtualTab, isEnableVirtualTab, pageOfVirtualTab } from '../../../casino/virtual/virtual-menu';
import { ImageService } from '../../../core/images/image.service';
import { PictureDirective } from '../../../core/images/picture.directive';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { BasePage } from '../../../frame/base-page.component';

/** What a group of the menu of virtual games holds. */
@Component({
  selector: 'wz-virtual-grid-menu, wz-virtual-stack-menu',
  imports: [BasePage, LoadStateComponent, PictureDirective, RouterLink],
  templateUrl: './virtual-menu.component.html',
  styleUrl: './virtual-menu.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualMenuComponent {
  readonly id = input.required<string>();
  readonly name = input.required<string>();
  /** Spells the names, and keeps the places of entries that aren't on offer. */
  readonly isGrid = input(false, { transform: booleanAttribute });

  private readonly images = inject(ImageService);
  private readonly router = inject(Router);
  private readonly virtual = inject(VirtualGamesService);
  private readonly games = toSignal(this.virtual.getVirtualGames(), { initialValue: new Map() });
  private readonly menu = toSignal(this.virtual.getVirtualMenuConfiguration(), { initialValue: [] });

  /** One after the other, as both are needed. */
  protected readonly reply = computed(() =>
    this.virtual.menuLoad.status() === 'resolved' ? this.virtual.gamesLoad : this.virtual.menuLoad,
  );
  private readonly group = computed(() => findVirtualTab(this.menu(), this.id()));
  /** In the language of now, where the address has that of the tap. */
  protected readonly title = computed(() => this.group()?.name ?? this.name());
  /**
   * A null page marks an entry that isn't on offer. Of three nodes with one disabled, the grid
   * keeps three and the stack two. The address is parsed into a UrlTree, which RouterLink uses as
   * it is, whereas it would take a string as path segments and escape a query in it.
   */
  protected readonly entries = computed(() =>
    (this.group()?.virtualTab ?? [])
      .map((node) => ({
        id: node.id,
        name: node.name,
        picture: node.bckImage ? this.images.getImageForResourceId(node.bckImage) : null,
        page: isEnableVirtualTab(node, this.games()) ? this.router.parseUrl(pageOfVirtualTab(node)) : null,
      }))
      .filter(({ page }) => page !== null || this.isGrid()),
  );
  /**
   * True for a group without entries as well, since every holds for an empty array, and for a grid
   * in which no entry has a page.
   */
  protected readonly isEmpty = computed(() => this.entries().every(({ page }) => page === null));
  protected readonly waiting = Array.from({ length: 6 }, (_, at) => at);
}
