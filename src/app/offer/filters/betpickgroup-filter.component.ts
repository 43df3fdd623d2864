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
import { byOrderNumber } from '../catalogue/bet-pages';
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

  /** A sport whose markets share columns shows several at once and has nothing to choose. */
  protected readonly isVisible = computed(() => {
    const sport = this.sport();
    return sport !== null && !this.betPicks.isPMTopSpecialSport(sport);
  });
  protected readonly betPickGroups = computed(() => {
    const groups = byOrderNumber(this.betPicks.getPMTopBetPickGroupList(this.sport() ?? ''));
    return this.showFavorite() ? groups.filter(({ favorite }) => favorite) : groups;
  });
  /** Stays when the markets arrive anew, such as in another language. */
  protected readonly selectedGroupId = linkedSignal<number[], number | null>({
    source: () => this.betPickGroups().map(({ id }) => id),
    computation: (ids, previous) =>
      previous?.value && ids.includes(previous.value) ? previous.value : (ids[0] ?? null),
  });

  constructor() {
    effect(() => {
      const selected = this.betPickGroups().find(({ id }) => id === this.selectedGroupId());
      if (selected) this.columnOutput.emit(selected.columnPosition);
    });
  }

  protected updateSelectedGroup(id: number): void {
    this.selectedGroupId.set(id);
  }

  protected updateShowFavorite(isOn = !this.showFavorite()): void {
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
      if (this.showFavorite()) this.updateShowFavorite(false);
      this.selectedGroupId.set(picked);
    } else {
      this.selectFirst();
    }
    afterNextRender(
      () => {
        this.scrollToSelected();
      },
      { injector: this.injector },
    );
  });

  protected elementId(groupId: number | null): string {
    return `groupBtn_${groupId ?? ''}${this.location()}`;
  }

  private selectFirst(): void {
    this.selectedGroupId.set(this.betPickGroups()[0]?.id ?? null);
  }

  private scrollToSelected(): void {
    document
      .getElementById(this.elementId(this.selectedGroupId()))
      ?.scrollIntoView({ behavior: 'instant', block: 'nearest', inline: 'center' });
  }
}
