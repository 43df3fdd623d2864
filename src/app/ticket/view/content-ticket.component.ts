import { UpperCasePipe } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  EffectRef,
  inject,
  Injector,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { afterPaint, drawnLater } from '../../core/view/after-paint';
import { ViewTypeService } from '../../core/view/view-type.service';
import { NoticeComponent } from '../../core/ui/notice.component';
import { getBankSystem, getSystemsAsArray, getVariants } from '../slip/ticket';
import { TicketService } from '../ticket.service';
import { TicketMatchComponent } from './ticket-match.component';
import { totalOddText } from './total-odd-text';

/** The matches of the slip, how they are combined, and the least that they give. */
@Component({
  selector: 'wz-content-ticket',
  imports: [
    CurrencyFormatPipe,
    IonCheckbox,
    NoticeComponent,
    TicketMatchComponent,
    TranslatePipe,
    UpperCasePipe,
  ],
  templateUrl: './content-ticket.component.html',
  styleUrls: ['./slip-button.css', './content-ticket.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentTicketComponent {
  /** The slip has become a system or is none any more, and the view shows it. */
  readonly systemToogle = output();

  protected readonly tickets = inject(TicketService);
  protected readonly totalOddText = totalOddText;

  /** One value, so that a match is never drawn as one of another slip. */
  private readonly drawn = drawnLater(
    computed(() => ({
      slip: this.tickets.getTicket(),
      index: this.tickets.getSelectedTicketProcessorIndex(),
    })),
  );
  protected readonly ticket = computed(() => this.drawn().slip);
  protected readonly isSystem = computed(() => getBankSystem(this.ticket()) !== undefined);
  protected readonly matches = computed(() =>
    getSystemsAsArray(this.ticket()).flatMap(({ id, matches }) =>
      matches.map((match) => ({
        match,
        systemId: id,
        // A match of another slip is another row: its odds have not changed.
        key: `${this.drawn().index}-${match.code}`,
      })),
    ),
  );
  protected readonly variants = computed(() => getVariants(this.ticket()));
  protected readonly showsTotals = computed(() => {
    const { noOfCombinations = 0, minOdd, maxOdd, minWin, maxWin } = this.ticket();
    const isCombined = noOfCombinations > 1 || this.matches().length > 1 || this.variants().length > 0;
    return this.matches().length > 0 && (isCombined || minOdd !== maxOdd || minWin !== maxWin);
  });

  private readonly injector = inject(Injector);
  private toogled?: EffectRef;

  constructor() {
    const viewType = inject(ViewTypeService);
    this.tickets
      .getScrollToTicketMatchSubjectObservable()
      .pipe(takeUntilDestroyed())
      .subscribe((matchCode) => {
        // The page around the slip's column stays where it is.
        const block = viewType.isViewTypeDesktop() ? 'nearest' : 'start';
        document.getElementById(`${matchCode}-ticket`)?.scrollIntoView({ block });
      });
  }

  protected toogleBankSystem(): void {
    const before = this.isSystem();
    this.tickets.toogleBankSystem();
    this.toogled?.destroy();
    const toogled = afterRenderEffect(
      () => {
        if (this.isSystem() === before) return;
        toogled.destroy();
        // The boxes of the variants draw themselves, and have their height then.
        void afterPaint().then(() => {
          this.systemToogle.emit();
        });
      },
      { injector: this.injector },
    );
    this.toogled = toogled;
  }
}
