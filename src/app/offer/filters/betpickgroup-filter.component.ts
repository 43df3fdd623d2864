/*
 * Offers the markets of a sport as a strip of buttons and emits the column of the selected one.
 * The list follows the page, the sport and, before a match, the user's order and the favourites
 * switch. The selection is linked to that list: it survives a reload as long as its id is still
 * there and otherwise falls to the first market. An effect turns each selected group into a column
 * for the parent. The modal can change the list or return a pick, after which the strip scrolls to
 * the selected button.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import add from 'icons/add-outline.svg';
import pin from 'icons/pin.svg';
import pinOutline from 'icons/pin-outline.svg';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { IconComponent } from '../../core/ui/icon.component';
import type { BetPageKey } from '../catalogue/bet-catalogue';
import { byOrderNumber, PlacedGroup } from '../catalogue/bet-pages';
import { BetPickService } from '../catalogue/bet-pick.service';
import { GroupNamePipe } from './group-name.pipe';

/** Chooses on a phone which market the rows of a sport show. */
@Component({
  selector: 'wz-betpickgroup-filter',
  imports: [GroupNamePipe, IconComponent, TranslatePipe],
  templateUrl: './betpickgroup-filter.component.html',
  styleUrls: ['./name-strip.css', './betpickgroup-filter.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetPickGroupFilterComponent {
  readonly sport = input.required<string | null>();
  /** Whose markets they are. The user arranges and marks only those before a match. */
  readonly page = input<BetPageKey>('MOBILE_PREMATCH_TOP');
  /** Keeps the ids of several filters on one screen apart. */
  readonly location = input('');
  /** The column of the chosen market, whenever one is chosen. */
  readonly columnOutput = output<number>();
  /** Whether only the user's favourite markets are shown. */
  readonly favOutput = output<boolean>();

  protected readonly icons = { add, pin, pinOutline };
  protected readonly showFavorite = signal(false);

  private readonly betPicks = inject(BetPickService);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);

  protected readonly isPrematch = computed(() => this.page() === 'MOBILE_PREMATCH_TOP');
  /** A sport whose markets share columns shows several at once; before a match it has nothing to choose. */
  protected readonly isVisible = computed(() => {
    // Null stands for every sport at once, for which there is no single list of markets.
    const sport = this.sport();
    return sport !== null && !(this.isPrematch() && this.betPicks.isPMTopSpecialSport(sport));
  });
  protected readonly betPickGroups = computed<PlacedGroup[]>(() => {
    // Live markets come in the order of the page, and the favourites switch has no effect on them.
    if (!this.isPrematch()) return this.betPicks.getPlacedGroups(this.page(), this.sport() ?? '');
    const groups = byOrderNumber(this.betPicks.getPMTopBetPickGroupList(this.sport() ?? ''));
    return this.showFavorite() ? groups.filter(({ favorite }) => favorite) : groups;
  });
  /** Stays when the markets arrive anew, such as in another language. */
  protected readonly selectedGroupId = linkedSignal<number[], number | null>({
    // With 20 selected, the ids 10, 20, 30 keep 20, whereas 30, 10 select 30 and an empty list
    // gives null. A choice set by hand counts as the previous value too.
    source: () => this.betPickGroups().map(({ id }) => id),
    computation: (ids, previous) =>
      previous?.value && ids.includes(previous.value) ? previous.value : (ids[0] ?? null),
  });
  protected readonly selectedGroup = computed(() =>
    this.betPickGroups().find(({ id }) => id === this.selectedGroupId()),
  );

  constructor() {
    // With an empty list nothing is emitted, so the parent's rows keep their last column.
    effect(() => {
      const selected = this.selectedGroup();
      if (selected) this.columnOutput.emit(selected.columnPosition);
    });
  }

  protected updateSelectedGroup(id: number): void {
    this.selectedGroupId.set(id);
  }

  protected updateShowFavorite(isOn = !this.showFavorite()): void {
    // Has to be set before `selectFirst`, which reads the list and must find it already narrowed
    // or widened.
    this.showFavorite.set(isOn);
    this.favOutput.emit(isOn);
    this.selectFirst();
  }

  protected readonly openModal = oneAtATime(async () => {
    const sport = this.sport();
    if (sport === null) return;
    const modal = await this.overlays.modal(
      () => import('./betpickgroup-modal.component').then((m) => m.BetPickGroupModal),
      { name: 'modal.title.bet_pick_group_mng', componentProps: { sport } },
    );
    const { data: picked } = await modal.onDidDismiss<number | undefined>();
    if (picked) {
      // The picked market may not be a favourite, so the full list comes back first. This also
      // selects the first market, which is why the pick is set only afterwards.
      if (this.showFavorite()) this.updateShowFavorite(false);
      this.selectedGroupId.set(picked);
    } else {
      // Closing without a pick selects the first market again, which after a save may be another
      // one than before.
      this.selectFirst();
    }
    // After a change of the list the button of the selected market may not exist until the next
    // render. The injector is passed because code after an `await` no longer runs in an injection
    // context.
    afterNextRender(
      () => {
        this.scrollToSelected();
      },
      { injector: this.injector },
    );
  });

  /**
   * Market 10 with the location 'x' gives 'groupBtn_10x'. `scrollToSelected` looks the button up
   * by this id, so the location must differ between filters on one screen.
   */
  protected elementId(groupId: number | null): string {
    return `groupBtn_${groupId ?? ''}${this.location()}`;
  }

  private selectFirst(): void {
    this.selectedGroupId.set(this.betPickGroups()[0]?.id ?? null);
  }

  private scrollToSelected(): void {
    // Finds nothing when no market is selected or its button is not rendered, and then does not
    // scroll.
    document
      .getElementById(this.elementId(this.selectedGroupId()))
      ?.scrollIntoView({ behavior: 'instant', block: 'nearest', inline: 'center' });
  }
}
