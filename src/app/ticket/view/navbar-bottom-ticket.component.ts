import { LowerCasePipe, UpperCasePipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  Injector,
  linkedSignal,
  signal,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { VibrationService } from '../../core/device/vibration.service';
import { RoutePath } from '../../core/navigation/route-path';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { ViewTypeService } from '../../core/view/view-type.service';
import { PayInParts } from '../pay-in/pay-in-parts.service';
import { isPaidBy } from '../ticket-gift';
import { hasLockedTip } from '../slip/ticket';
import { TicketService } from '../ticket.service';
import { PayInNoticeComponent } from './pay-in-notice.component';
import { TicketStakeComponent } from './ticket-stake.component';

/** Stands below the slip: the stake, what it can win, and the ways to pay it in. */
@Component({
  selector: 'wz-navbar-bottom-ticket',
  imports: [
    CurrencyFormatPipe,
    IonSpinner,
    IonToggle,
    LowerCasePipe,
    PayInNoticeComponent,
    TicketStakeComponent,
    TranslatePipe,
    UpperCasePipe,
  ],
  templateUrl: './navbar-bottom-ticket.component.html',
  styleUrls: ['./slip-button.css', './navbar-bottom-ticket.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavbarBottomTicketComponent {
  private readonly authState = inject(AuthStateService);
  private readonly injector = inject(Injector);
  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavController);
  private readonly users = inject(UserService);
  private readonly vibration = inject(VibrationService);
  private readonly viewType = inject(ViewTypeService);
  protected readonly tickets = inject(TicketService);

  protected readonly ticket = computed(() => this.tickets.getTicket());
  protected readonly autoAcceptOdds = signal(true);
  protected readonly isSignedIn = computed(() => this.authState.isAuthenticated());

  protected readonly gift = computed(() => (this.tickets.hasGift() ? this.tickets.getTicketGift() : null));
  protected readonly useGift = computed(() => isPaidBy(this.gift(), this.ticket()));

  protected readonly isBusy = computed(() => this.tickets.saveTicketInProgress);

  /** Without a stake there is no win either; playing then tells what is missing. */
  private readonly isInvalidTicket = computed(() => {
    const { systems, maxOdd, minOdd, maxWin } = this.ticket();
    const hasNoOdds = !Number.isFinite(maxOdd) && !Number.isFinite(minOdd);
    return (
      hasNoOdds ||
      hasLockedTip(this.ticket()) ||
      systems.length === 0 ||
      (maxWin !== undefined && maxWin <= 0)
    );
  });
  protected readonly isUnplayable = computed(
    () => this.isInvalidTicket() || (this.tickets.isSystemSelected() && !this.tickets.hasSelectedVariant()),
  );

  /**
   * Whether a row without a value keeps its place: on the desktop the bar stands right below the slip, and
   * nothing may move while the variants of a system are chosen.
   */
  protected readonly keepsRows = computed(
    () => this.viewType.isViewTypeDesktop() && this.tickets.isSystemSelected(),
  );
  protected readonly hasBonus = computed(() => {
    const { bonusPercent = 0, bonusValue = 0 } = this.ticket();
    return bonusPercent > 0 && bonusValue > 0;
  });
  /** While a tip is suspended, as after each goal, the bonus keeps its place: nothing moves below it. */
  protected readonly keepsBonus = linkedSignal<{ isLocked: boolean; hasBonus: boolean }, boolean>({
    source: () => ({ isLocked: hasLockedTip(this.ticket()), hasBonus: this.hasBonus() }),
    computation: ({ isLocked, hasBonus }, last) => (isLocked ? (last?.value ?? false) : hasBonus),
  });
  /** The bonus is paid as a free bet, and not into the win. */
  protected readonly bonusToFreebet = computed(
    () => ParameterHelper.getParameterValue('BET_BONUS_TO_FREEBET') === true,
  );
  /** Only one edition takes the tax off what it shows. */
  protected readonly showsTax = computed(() => AppConfig.properties.instanceCode === 'zozuz');
  protected readonly maxPayout = computed(() => {
    const { maxWin, taxValue, noOfCombinations = 0 } = this.ticket();
    if (maxWin === undefined || noOfCombinations === 0) return null;
    return this.showsTax() ? maxWin - taxValue : maxWin;
  });

  constructor() {
    const parts = inject(PayInParts);
    const isEmpty = computed(() => this.ticket().systems.length === 0);
    effect(() => {
      if (!isEmpty()) parts.loadAhead();
    });
  }

  protected async playTicket(freeBet = false): Promise<void> {
    const giftUuid = this.useGift() ? (this.gift()?.uuid ?? null) : null;
    await this.tickets.saveTicket(freeBet, this.autoAcceptOdds(), false, giftUuid, () => this.mayPlay());
  }

  /** Leads whoever can't play yet to what is missing. */
  private async mayPlay(): Promise<boolean> {
    const user = await this.users.getIUserInfo();
    if (user?.registrationStatus) {
      const { RegistrationHelper } = await import('../../registration/registration-helper.service');
      void this.injector.get(RegistrationHelper).initRegistration();
      void this.menu.close('ticketMenu');
      return false;
    }
    if (!this.authState.isAuthenticated()) {
      void this.nav.navigateForward(RoutePath.LOGIN);
      void this.menu.close('ticketMenu');
      return false;
    }
    this.vibration.vibrateOnTicketPayIn();
    return true;
  }
}
