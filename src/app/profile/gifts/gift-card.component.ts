/*
 * Shows one gift and starts what the player can do with it. Everything shown is computed from the
 * `gift` input, the chosen bonus and whether free spins are held back, with the decisions
 * themselves left to the functions of the gift rules. A tap on the button goes through `activate`,
 * which picks one of two requests by the kind of gift. The services behind it are shared by all
 * cards, so the card keeps a flag of its own to know whether a running request is its own.
 */
import { formatDate } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import checkmarkOutline from 'icons/checkmark-outline.svg';
import chevronForwardOutline from 'icons/chevron-forward-outline.svg';
import { AppConfig } from '../../core/config/app-config';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { IconComponent } from '../../core/ui/icon.component';
import { Gift, GiftBonus } from './gift';
import { GiftActions } from './gift-actions.service';
import { GiftPlaces } from './gift-places.service';
import {
  calculateBonus,
  chosenBonus,
  deadlineOf,
  giftButton,
  hasPlace,
  isFreeSpinBonus,
  lastDepositOf,
} from './gift-rules';

/** A gift, with its bonuses to choose from. Where it has a match or a league, a tap beside its controls leads there. */
@Component({
  selector: 'wz-gift-card',
  imports: [CurrencyFormatPipe, IconComponent, IonButton, IonSpinner, TranslatePipe],
  templateUrl: './gift-card.component.html',
  styleUrl: './gift-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftCardComponent {
  readonly gift = input.required<Gift>();
  /** Free spins have to wait until the player's identity is verified. */
  readonly isHeldBack = input(false);

  private readonly actions = inject(GiftActions);
  private readonly browser = inject(InAppBrowserService);
  private readonly places = inject(GiftPlaces);
  protected readonly icons = { done: checkmarkOutline, forward: chevronForwardOutline };

  /**
   * The id of the chosen bonus, undefined until the player picks one.
   */
  protected readonly selectedBonus = signal<number | undefined>(undefined);
  protected readonly hasPlace = computed(() => hasPlace(this.gift()));
  protected readonly deposit = computed(() => lastDepositOf(this.gift()));
  /**
   * Starts with a blank, so that it can follow the amount directly; without a date it adds
   * nothing.
   */
  protected readonly depositDate = computed(() => {
    const date = this.gift().lastDeposit?.depositDate;
    return date ? ` (${formatDate(date, 'dd.MM.yyyy HH:mm', 'en-US')})` : '';
  });
  /**
   * There is a choice only between two or more bonuses of a gift that is still 'GRANTED'. A single
   * bonus gives an empty list.
   */
  protected readonly choices = computed(() => {
    const { status, bonuses } = this.gift();
    return status === 'GRANTED' && bonuses.length > 1 ? bonuses : [];
  });
  protected readonly deadline = computed(() => {
    const deadline = deadlineOf(this.gift());
    // A gift without a deadline passes through as it is, before `formatDate` could be given a time
    // that isn't there.
    return deadline && { ...deadline, day: formatDate(deadline.time, 'dd.MM.yyyy.', 'en-US') };
  });
  protected readonly button = computed(() =>
    giftButton(this.gift(), this.selectedBonus(), this.isHeldBack()),
  );
  protected readonly mustVerify = computed(
    () => this.isHeldBack() && isFreeSpinBonus(this.gift()) && this.gift().status === 'ACTIVATED',
  );
  /**
   * `isRunning` is true for every card while one of them sends. This flag narrows it to the card
   * that was tapped.
   */
  private readonly isPressed = signal(false);
  protected readonly isSending = computed(
    () => this.isPressed() && (this.actions.activateGift.isRunning() || this.actions.useGift.isRunning()),
  );

  /** What the bonus would be, as it is counted: "10 EUR". */
  protected preview(bonus: GiftBonus): string {
    // The no-break space below keeps the amount and its currency on one line.
    const currency = bonus.accountType === 'FB' ? 'FB' : AppConfig.ccyForDisplay;
    return `${calculateBonus(bonus, this.deposit())}\u00a0${currency}`;
  }

  protected openLeagueOrMatch(): void {
    void this.places.openLeagueOrMatch(this.gift());
  }

  protected goToPromo(): void {
    this.browser.openExternalLinkInDefaultBrowser(this.gift().targetUrl);
  }

  protected async activate(): Promise<void> {
    // Read once, so that the check and the request concern the same gift even if the input changes
    // meanwhile.
    const gift = this.gift();
    this.isPressed.set(true);
    // Free spins are used directly. Other gifts are activated with the id of the chosen bonus, or
    // with undefined where there is none.
    if (isFreeSpinBonus(gift)) await this.actions.useGift(gift);
    else await this.actions.activateGift(gift, chosenBonus(gift, this.selectedBonus())?.id);
    // If it stayed set, this card would seem to be sending whenever another card does.
    this.isPressed.set(false);
  }
}
