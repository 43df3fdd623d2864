import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { scan, switchMap, timer } from 'rxjs';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { ViewTypeService } from '../../core/view/view-type.service';
import { whileShown } from '../../core/view/while-shown';
import { casinoJackpots, JACKPOT_NAMES } from './casino-jackpots';
import { JackpotFiguresComponent } from './jackpot-figures.component';

/** Milliseconds that a phone shows each jackpot. */
const TURN = 5000;

/** The casino's jackpots and their wins: on a phone one after the other, for games need the room there. */
@Component({
  selector: 'wz-casino-jackpot',
  imports: [JackpotFiguresComponent, NumberFormatPipe],
  template: `
    @if (isCasinoGamePlay()) {
      @if (highest(); as jackpot) {
        {{ jackpot.amount | numberFormat }} {{ jackpot.currency }}
      }
    } @else if (jackpots.isShown()) {
      <wz-jackpot-figures [figures]="shown()" [isList]="isList()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoJackpotComponent {
  /** With a single game, only the highest jackpot is named. */
  readonly isCasinoGamePlay = input(false, { transform: booleanAttribute });
  readonly isList = input(false, { transform: booleanAttribute });

  private readonly viewType = inject(ViewTypeService);
  protected readonly jackpots = casinoJackpots();
  /** The highest comes first, whenever they are known. */
  private readonly turn = toSignal(
    whileShown(
      toObservable(computed(() => this.jackpots.figures().length)).pipe(
        switchMap(() => timer(0, TURN).pipe(scan((turn) => turn + 1, -1))),
      ),
    ),
    { initialValue: 0 },
  );

  protected readonly highest = computed(() =>
    this.jackpots.figures().find(({ name, amount }) => name === JACKPOT_NAMES.GOLD && amount > 0),
  );
  protected readonly shown = computed(() => {
    const figures = this.jackpots.figures();
    if (this.viewType.isViewTypeDesktop()) return figures;
    const place = this.turn() % figures.length;
    return figures.slice(place, place + 1);
  });
}
