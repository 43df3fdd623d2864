/*
 * Lets the user edit a working copy of a sport's market list and writes it to the favourites only
 * on saving. The copy is sorted by order number and split for display into three fixed groups and
 * the movable rest, but marks and moves are applied to the whole list. Saving numbers the groups
 * by their place and closes without a value; picking a market closes with its id, which the opener
 * receives as the dismissal data.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';
import { ReorderEndEventDetail } from '@ionic/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import pin from 'icons/pin.svg';
import pinOutline from 'icons/pin-outline.svg';
import { NgTemplateOutlet } from '@angular/common';
import { Overlays } from '../../core/overlays/overlays.service';
import { IconComponent } from '../../core/ui/icon.component';
import { ArrangedGroup, byOrderNumber } from '../catalogue/bet-pages';
import { BetPickService } from '../catalogue/bet-pick.service';
import { FavoriteService } from '../favorites/favorite.service';
import { GroupNamePipe } from './group-name.pipe';

/** These keep their places: the desktop shows them, in the order of the bet page. */
const FIXED = 3;

/** Where the user marks and orders the markets of a sport, or picks one. Closes with the id of a picked one. */
@Component({
  selector: 'wz-betpickgroup-modal',
  imports: [
    GroupNamePipe,
    IconComponent,
    IonButton,
    IonContent,
    IonReorder,
    IonReorderGroup,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './betpickgroup-modal.component.html',
  styleUrl: './betpickgroup-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetPickGroupModal {
  readonly sport = input.required<string>();

  protected readonly icons = { closeOutline, pin, pinOutline };

  private readonly betPicks = inject(BetPickService);
  private readonly favorites = inject(FavoriteService);
  private readonly overlays = inject(Overlays);

  /**
   * Writable, yet derived: if the sport or the groups behind it change, the list is built anew and
   * unsaved edits are gone.
   */
  protected readonly betPickGroups = linkedSignal(() =>
    byOrderNumber(this.betPicks.getPMTopBetPickGroupList(this.sport())),
  );
  protected readonly fixedGroups = computed(() => this.betPickGroups().slice(0, FIXED));
  protected readonly movableGroups = computed(() => this.betPickGroups().slice(FIXED));

  protected updateFav(id: number): void {
    this.betPickGroups.update((groups) =>
      groups.map((group) => (group.id === id ? { ...group, favorite: !group.favorite } : group)),
    );
  }

  protected onRenderItems({ from, to, complete }: ReorderEndEventDetail): void {
    // The list itself moves the row; the drag only has to put back what it has moved.
    complete(false);
    // The drag counts only the movable rows, hence the offset: from 0 to 2 there means from 3 to 5
    // in the whole list.
    this.betPickGroups.update((groups) => moved(groups, from + FIXED, to + FIXED));
  }

  protected updateColumn({ id }: ArrangedGroup): void {
    // Marks and moves that have not been saved are dropped here.
    void this.overlays.dismissModal(id);
  }

  protected saveGroups(): void {
    // Numbers start at 1 and cover the fixed groups too, so the saved order is complete and
    // without gaps.
    this.favorites.updateGroupFavoriteList(
      this.betPickGroups().map((group, place) => ({ ...group, orderNumber: place + 1 })),
    );
    this.close();
  }

  protected close(): void {
    void this.overlays.dismissModal();
  }
}

function moved<T>(list: T[], from: number, to: number): T[] {
  const result = [...list];
  // The inner `splice` runs first, so `to` counts in the list without the moved item. Moving a
  // from 0 to 2 in a, b, c, d leaves b, c, d and then gives b, c, a, d.
  result.splice(to, 0, ...result.splice(from, 1));
  return result;
}
