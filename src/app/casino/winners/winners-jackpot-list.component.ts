/*
 * Lists jackpot winners below a row of buttons that narrow them to one jackpot. The winners come
 * from one request, while the ids of the jackpots come from the service and may change later. The
 * shown list is computed from the reply, the ids and the selected button, so a change in any of
 * them updates it without an action by the user.
 */
import { DatePipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import star from 'icons/star.svg';
import { keptResource } from '../../core/http/kept-resource';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { IconComponent } from '../../core/ui/icon.component';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { JackpotService } from '../jackpots/jackpot.service';
import { BRONZE, GOLD, JackpotKey, SILVER } from '../jackpots/jackpot-status';
import { newestWinners } from './jackpot-winners';

/** Who has won the casino's jackpots. */
@Component({
  selector: 'wz-winners-jackpot-list',
  imports: [CurrencyFormatPipe, DatePipe, IconComponent, LoadStateComponent, TranslatePipe, UpperCasePipe],
  template: `
    <div class="names">
      <button
        type="button"
        class="name"
        [class.selected]="selectedJackpot() === null"
        [attr.aria-pressed]="selectedJackpot() === null"
        (click)="selectJackpot(null)"
      >
        {{ 'global.all' | translate | uppercase }}
      </button>
      @for (key of keys(); track key) {
        <button
          type="button"
          class="name"
          [class.selected]="selectedJackpot() === key"
          [attr.aria-pressed]="selectedJackpot() === key"
          (click)="selectJackpot(key)"
        >
          {{ key }}
        </button>
      }
    </div>
    <wz-load-state
      emptyHeading="global.no_data"
      emptyText="winners.none_text"
      [reply]="reply"
      [isEmpty]="winners().length === 0"
    >
      <ul>
        @for (winner of winners(); track $index) {
          <li>
            <wz-icon [class]="'icon-default-l ' + winner.key + '-jackpot-winners'" [svg]="star" />
            <span class="what">
              <b>{{ winner.firstname }}{{ winner.locationAddress ? ', ' + winner.locationAddress : '' }}</b>
              <span>{{ winner.key }} · {{ winner.time | date: 'dd.MM.yyyy HH:mm' }}</span>
            </span>
            <strong>{{ winner.nextValue | currencyFormat }}</strong>
          </li>
        }
      </ul>
    </wz-load-state>
  `,
  styleUrls: ['./winner-rows.css', './winner-names.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinnersJackpotListComponent {
  private readonly jackpots = inject(JackpotService);
  /** They are loaded with the web socket, perhaps after this list. */
  private readonly changed = toSignal(this.jackpots.getJackpotObservable());
  /**
   * The signal is read only to register it as a dependency. Without that read, a config that
   * arrives after the first run would not by itself cause a new one, and the buttons and winners
   * could stay empty.
   */
  private readonly ids = computed(() => {
    this.changed();
    return this.jackpots.getJackpotCasinoConfig();
  });

  protected readonly star = star;
  protected readonly selectedJackpot = signal<JackpotKey | null>(null);
  /**
   * The buttons follow this fixed order, not that of the map, and a jackpot without an id gets
   * none: ids for BRONZE and GOLD give GOLD, then BRONZE.
   */
  protected readonly keys = computed(() =>
    ([GOLD, SILVER, BRONZE] as const).filter((key) => this.ids().has(key)),
  );
  protected readonly reply = keptResource({
    // Constant, so choosing a jackpot asks for nothing new but filters the winners already here.
    params: () => true,
    stream: () => this.jackpots.getJackpotWinners(),
  });
  /**
   * Without a value an empty record stands in, so there are no rows. The filter runs after the
   * sort and keeps the newest first; null lets every jackpot through.
   */
  protected readonly winners = computed(() => {
    const sent = this.reply.hasValue() ? this.reply.value() : {};
    const selected = this.selectedJackpot();
    return newestWinners(sent, this.ids()).filter(({ key }) => selected === null || key === selected);
  });

  protected selectJackpot(key: JackpotKey | null): void {
    this.selectedJackpot.set(key);
  }
}
