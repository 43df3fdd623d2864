import { DatePipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import copyOutline from 'icons/copy-outline.svg';
import shareSocialOutline from 'icons/share-social-outline.svg';
import { AppConfig } from '../core/config/app-config';
import { ParameterHelper } from '../core/config/parameter-helper';
import { UtilsService } from '../core/device/utils.service';
import { openShareSheet } from '../core/outside/phone-sharing';
import { ModalId } from '../core/overlays/modal-id';
import { Overlays } from '../core/overlays/overlays.service';
import { RoutePath } from '../core/navigation/route-path';
import { CurrencyFormatPipe } from '../core/texts/currency-format.pipe';
import { NumberFormatPipe } from '../core/texts/number-format.pipe';
import { texts } from '../core/texts/texts';
import { IconComponent } from '../core/ui/icon.component';
import { ViewTypeService } from '../core/view/view-type.service';
import { TicketService } from '../ticket/ticket.service';
import { BarcodeComponent } from './barcode.component';
import { PlayedCashOutComponent } from './cash-out/played-cash-out.component';
import { matchesIn } from '../notifications/push/result-topics';
import { ITicket, TicketStatusSystem } from './played-ticket';
import { PlayedMatchComponent } from './match/played-match.component';
import { ResultSwitchComponent } from './result-switch.component';
import { changesBetween, NO_CHANGES } from './ticket-changes';
import { TicketArenaButtonComponent } from './ticket-arena-button.component';
import { TicketNetworksComponent } from './ticket-networks.component';
import { TicketOutcomeComponent } from './ticket-outcome.component';
import { RowFormats, TicketRow, totalRows, winRows } from './ticket-rows';
import { ValueBeforeComponent } from './value-before.component';

/**
 * Where the ticket comes from, unless it is one of the user's own: looked up ("true"), or won a jackpot.
 * "prepayment" leaves out the totals only.
 */
export type TicketViewMode = 'true' | 'false' | 'prepayment' | 'jackpot';

/** A played ticket, wherever the client shows one. */
@Component({
  selector: 'wz-played-ticket',
  imports: [
    BarcodeComponent,
    DatePipe,
    IconComponent,
    IonButton,
    PlayedCashOutComponent,
    PlayedMatchComponent,
    ResultSwitchComponent,
    TicketArenaButtonComponent,
    TicketNetworksComponent,
    TicketOutcomeComponent,
    TranslatePipe,
    UpperCasePipe,
    ValueBeforeComponent,
  ],
  templateUrl: './played-ticket.component.html',
  styleUrl: './played-ticket.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayedTicketComponent {
  readonly ticket = input<ITicket | null>();
  /** What the trader would take in the place of `ticket`. It is shown, and what differs is marked. */
  readonly ticketAuth = input<ITicket | null>();
  readonly ticketStatus = input<TicketViewMode | null>();
  /** Paid at a counter, without an account. */
  readonly isExpress = input(false);
  /** May be another player's ticket. */
  readonly isContest = input(false);
  /** Found by its code, or scanned. */
  readonly ticketScanned = input(false);
  /** False in a dialog that asks about the ticket: the player answers that first. */
  readonly hasActions = input(true);
  readonly page = input<string>();

  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly tickets = inject(TicketService);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  private readonly viewType = inject(ViewTypeService);
  protected readonly icons = { copyOutline, shareSocialOutline };
  protected readonly isPhoneApp = !inject(UtilsService).isPlatformBrowser();

  protected readonly shown = computed(() => (this.ticket() && this.ticketAuth()) ?? this.ticket());
  protected readonly changes = computed(() => {
    const [paidIn, changed] = [this.ticket(), this.ticketAuth()];
    return paidIn && changed ? changesBetween(paidIn, changed) : NO_CHANGES;
  });
  protected readonly hasDetails = computed(
    () => !this.isExpress() && (this.ticketStatus() ?? 'false') === 'false',
  );

  protected readonly showBarcode = computed(
    () => this.isExpress() && ParameterHelper.getIcParameterValue('enableBarcodeExpressTicket') === 'true',
  );

  protected readonly isFree = computed(() => this.hasActions() && !this.ticketAuth());
  protected readonly canCopy = computed(() => {
    const ticket = this.shown();
    return !!ticket && this.isFree() && !this.isContest() && this.tickets.checkTicketForCopy(ticket);
  });
  /** The public address of the ticket, where it can be shared. */
  protected readonly shareAddress = computed(() => {
    const { ticketStatusShareLink, xticketStatusShareLink } = AppConfig.icParams;
    const link = this.isExpress() ? xticketStatusShareLink : ticketStatusShareLink;
    const ticket = this.shown();
    return ticket && link && this.isFree() && !this.isContest() ? link + ticket.uuid : null;
  });

  /** Only of the player's own tickets. */
  protected readonly canHearResults = computed(
    () => this.isFree() && !this.isExpress() && !['true', 'jackpot'].includes(this.ticketStatus() ?? ''),
  );
  protected readonly matchesIn = matchesIn;

  private readonly formats = rowFormats();
  protected readonly totals = computed(() => this.rowsOf(this.shown(), totalRows));
  protected readonly wins = computed(() => this.rowsOf(this.shown(), winRows));
  protected readonly kindOf = kindOf;
  /** The values of a ticket that the trader has changed, as they were. */
  protected readonly rowsBefore = computed(() => {
    const paidIn = this.ticketAuth() ? this.ticket() : null;
    const rows = [...this.rowsOf(paidIn, totalRows), ...this.rowsOf(paidIn, winRows)];
    return new Map(rows.map((row) => [kindOf(row), row.value]));
  });

  /** Of several systems, one in which every match has to win holds the bankers. */
  protected isFix({ caption }: TicketStatusSystem, { ticketStatusSystem }: ITicket): boolean {
    return ticketStatusSystem.length > 1 && /^(\d+)\/\1$/.test(caption);
  }

  /** Puts the ticket on the slip again, and gives way to it. */
  protected copyTicketFromITicket(ticket: ITicket): void {
    if (this.tickets.saveTicketInProgress) return;
    // The ticket may have been open for a while.
    if (!this.tickets.checkTicketForCopy(ticket)) {
      this.tell(this.text('ticket_status.all_started'));
      return;
    }
    this.tickets.copyTicketFromITicket(ticket);
    if (this.viewType.getViewTypeValue() === 'DESKTOP') void this.nav.navigateBack(RoutePath.HOME);
    else {
      void this.menu.close('ticketMenu');
      // The slip is out of sight there.
      this.tell(this.text('ticket_status.copied'));
    }
    void this.closeModals();
  }

  protected shareTicket(address: string): void {
    openShareSheet(`${address}?lang=${this.translate.getCurrentLang() ?? ''}`).catch((reason: unknown) => {
      console.warn('You app is not shared, reason:', reason);
    });
  }

  protected showInfo(): void {
    const [header, message] = [this.text('global.info'), this.text('app_bonus.info')];
    void this.overlays.alert({ header, message, buttons: [{ text: 'Ok' }] });
  }

  private tell(message: string): void {
    void this.overlays.toast({ message, position: 'top' });
  }

  private async closeModals(): Promise<void> {
    await this.overlays.dismissModal();
    // The list that the ticket was opened from, when there is one.
    await this.overlays.dismissModal(undefined, undefined, ModalId.notifications).catch(() => undefined);
  }

  private rowsOf(ticket: ITicket | null | undefined, rows: typeof totalRows): TicketRow[] {
    return ticket ? rows(ticket, AppConfig.properties.instanceCode ?? '', this.formats) : [];
  }
}

/** Without the percentage that one label holds. */
const kindOf = ({ label }: TicketRow): string => label.replace(/\(.*/, '');

function rowFormats(): RowFormats {
  const [currency, numbers] = [new CurrencyFormatPipe(), new NumberFormatPipe()];
  return {
    money: (amount) => currency.transform(amount),
    number: (value, decimals) => numbers.transform(value, decimals),
  };
}
