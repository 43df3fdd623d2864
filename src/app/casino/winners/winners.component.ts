/*
 * Switches between two lists of winners with a row of buttons. The button for jackpots appears
 * only while jackpots are shown and the service has some. Only the selected list exists at a time,
 * so switching away destroys the other, and a jackpot chosen in it is forgotten.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { showsJackpots } from '../jackpots/shows-jackpots';
import { JackpotService } from '../jackpots/jackpot.service';
import { WinnersCasinoListComponent } from './winners-casino-list.component';
import { WinnersJackpotListComponent } from './winners-jackpot-list.component';

/** Text keys of the lists, by their names. */
const LISTS = { WINNERS_CASINO: 'casino.last_winners', WINNERS_JACKPOT: 'jackpot.winners' };
/**
 * The template shows the jackpot list for every name but WINNERS_CASINO, so a further name needs a
 * branch of its own there.
 */
type WinnersType = keyof typeof LISTS;

/** Who has won lately: in the games, and the casino's jackpots while there are some. */
@Component({
  selector: 'wz-winners-component',
  imports: [TranslatePipe, WinnersCasinoListComponent, WinnersJackpotListComponent],
  template: `
    <div class="names">
      @for (type of types(); track type) {
        <button
          type="button"
          class="name"
          [class.selected]="type === selectedType()"
          [attr.aria-pressed]="type === selectedType()"
          (click)="selectedType.set(type)"
        >
          {{ lists[type] | translate }}
        </button>
      }
    </div>
    @if (selectedType() === 'WINNERS_CASINO') {
      <wz-winners-casino-list />
    } @else {
      <wz-winners-jackpot-list />
    }
  `,
  styleUrl: './winner-names.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinnersComponent {
  private readonly jackpots = inject(JackpotService);
  private readonly changed = toSignal(this.jackpots.getJackpotObservable());

  protected readonly lists = LISTS;
  /**
   * The casino list is the start because its button is there in either case.
   */
  protected readonly selectedType = signal<WinnersType>('WINNERS_CASINO');
  protected readonly types = computed<WinnersType[]>(() =>
    this.isCasinoJackpotActive() ? ['WINNERS_CASINO', 'WINNERS_JACKPOT'] : ['WINNERS_CASINO'],
  );

  private isCasinoJackpotActive(): boolean {
    // Read before the condition, so that the dependency is registered even when showsJackpots
    // gives false and the rest is skipped.
    this.changed();
    return showsJackpots() && this.jackpots.getJackpotCasinoMap().size > 0;
  }
}
