/*
 * Turns movements of money into rows with a label, a signed amount and what lies behind them. The
 * rows are worked out anew from the inputs and the language, while OpenTicket keeps which row is
 * open, by its key. That key comes from the content of the row, so it outlasts a new list, and an
 * effect closes what is open once its row is gone.
 */
import { DatePipe, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AppConfig } from '../../../core/config/app-config';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { UserService } from '../../../core/session/user.service';
import { texts } from '../../../core/texts/texts';
import { QrCodeComponent } from '../../../core/ui/qr-code.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { OpenTicket } from '../../../played-tickets/open-ticket';
import { ITicket, MissingTicket } from '../../../played-tickets/played-ticket';
import { PlayedTicketComponent } from '../../../played-tickets/played-ticket.component';
import { UserPlayedTicketsService } from '../../../played-tickets/user-played-tickets.service';
import { ProviderTicketComponent } from './providers/provider-ticket.component';
import { providerTicketOf } from './providers/provider-tickets';
import { amountWithSign, isGain, providerSubType, transactionLabel } from './transaction-text';
import { ProviderMap, UserTransaction } from './user-transaction';

/** The edition whose betting shops have a page for each of their records. */
const SHOPS_EDITION = 'derev';

/** Movements of money, one of which can show what stands behind it. */
@Component({
  selector: 'wz-transaction-accordion-list',
  imports: [
    DatePipe,
    IonSpinner,
    NgTemplateOutlet,
    PlayedTicketComponent,
    ProviderTicketComponent,
    QrCodeComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-accordion-list.component.html',
  styleUrl: './transaction-accordion-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAccordionListComponent {
  readonly transactions = input.required<readonly UserTransaction[]>();
  readonly providerMap = input<ProviderMap | null>();
  readonly ccy = input.required<string>();

  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  protected readonly viewType = inject(ViewTypeService);
  /**
   * The ticket sits under ITicket in the answer, so it is unwrapped before OpenTicket gets it.
   */
  protected readonly open = new OpenTicket((uuid) =>
    this.users
      .getTicketByUuid<ITicket | MissingTicket | null>(uuid)
      .pipe(map(({ ITicket: ticket }) => ticket)),
  );

  protected readonly rows = computed(() => {
    this.translate.getCurrentLang(); // The labels follow a change of the language.
    const keys = keysOf(this.transactions());
    return this.transactions().map((transaction, place) => {
      const behind = this.whatIsBehind(transaction);
      // canOpen asks for a ticketUUID or for something behind the movement. A shop record counts
      // even when its address is null, as the object around it is truthy; the row then opens to
      // tell the player so.
      return {
        key: keys[place] ?? '',
        transaction,
        label: transactionLabel(transaction, this.providerMap(), groupsProviders(), this.text),
        amount: `${amountWithSign(transaction)} ${this.ccy()}`,
        isGain: isGain(transaction),
        ...behind,
        canOpen: !!transaction.ticketUUID || Object.values(behind).some(Boolean),
      };
    });
  });

  constructor() {
    // Other rows have come, or the same ones with newer ones above.
    effect(() => {
      const rows = this.rows();
      // Only a change of the rows should run this effect. Without untracked, a signal read through
      // open would run it as well.
      untracked(() => {
        // A row whose ticket is still loading counts as open too, or a new list would close it
        // before the ticket is there.
        const isOpen = rows.some(({ key }) => this.open.isExpanded(key) || this.open.loadingKey() === key);
        if (!isOpen) this.open.close();
      });
    });
    // takeUntilDestroyed() without an argument needs an injection context, so this subscription
    // has to be made in the constructor. It ends with the component.
    inject(UserPlayedTicketsService)
      .getReloadPlayedTicketsObservable()
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.open.refresh();
      });
  }

  /** What an open row shows when the movement belongs to no ticket of the platform. */
  private whatIsBehind(transaction: UserTransaction) {
    const { ticketUUID, provider, application, applicationName, rasUuid } = transaction;
    // Nothing else is looked up for a ticket of the platform, and the empty object adds no fields
    // to its row.
    if (ticketUUID) return {};
    const isGame = ['CASINO', 'VIRTUAL', 'RGD_CASINO'].includes(
      providerSubType(provider ?? '', this.providerMap()),
    );
    const isFromShop = AppConfig.properties.instanceCode === SHOPS_EDITION && !!rasUuid;
    // An empty applicationName falls back to application. What isn't there is left null or
    // otherwise falsy, which canOpen relies on.
    return {
      game: isGame ? applicationName || application : null,
      providerTicket: providerTicketOf(transaction),
      shopRecord: isFromShop ? shopAddress(rasUuid) : null,
    };
  }
}

/** No movement has an id, some are alike, and the place of each changes when a newer one comes above. */
function keysOf(transactions: readonly UserTransaction[]): string[] {
  const texts = transactions.map((transaction) => JSON.stringify(transaction));
  // Counting only the alike rows below keeps older keys as they are: two alike rows start with 1
  // and 0, and a third that comes above them starts with 2 while theirs stay. Counting from the
  // top would move the open state to another row.
  const alikeBelow = (text: string, place: number) => texts.slice(place + 1).filter((one) => one === text);
  return texts.map((text, place) => `${alikeBelow(text, place).length} ${text}`);
}

const groupsProviders = (): boolean => AppConfig.icParams.groupByProviderSubType === 'true';

/** Without an address, the player reads that something is wrong. */
function shopAddress(rasUuid: string): { address: string | null } {
  // The path is joined on directly, so the parameter has to end in a slash.
  const base = ParameterHelper.getParameterValue('RAS_QR_CODE_URL');
  return { address: base ? `${String(base)}qr/${rasUuid}` : null };
}
