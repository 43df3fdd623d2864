/*
 * Offers the operator's periods and a permanent exclusion as radio buttons, and has the player
 * confirm before anything is sent. One signal holds the choice, either a raw option such as "3_m"
 * or the marker for good. Accepting splits a period into amount and unit and puts it into a
 * question; the service is called only from that question's confirm button. The alert is kept in a
 * field so that the end of the session can take it down.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../core/config/app-config';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { texts } from '../../core/texts/texts';
import {
  formatDateTypeStr,
  getSelfExcludeOptionPart,
  getSelfExcludeOptionsFromToken,
  PERMANENTLY,
} from './self-exclude-options';
import { SelfExcludeService } from './self-exclude.service';

/** Where players exclude themselves, for a time or for good. */
@Component({
  selector: 'wz-self-exclude',
  imports: [IonButton, IonSpinner, TranslatePipe],
  template: `
    <h2>{{ 'profile_menu.self_exclude' | translate }}</h2>
    <p>{{ 'self_exclude.info' | translate }}</p>
    <fieldset [disabled]="service.exclude.isRunning()">
      <legend class="only-heard">{{ 'profile_menu.self_exclude' | translate }}</legend>
      @for (item of items; track $index) {
        <label class="choice-row">
          <input
            type="radio"
            name="self-exclude"
            [checked]="item === selectedItem()"
            (change)="selectedItem.set(item)"
          />
          {{ 'self_exclude.label_disable_for_period' | translate }} {{ periodOf(item) }}
        </label>
      }
      <label class="choice-row">
        <input
          type="radio"
          name="self-exclude"
          [checked]="selectedItem() === permanently"
          (change)="selectedItem.set(permanently)"
        />
        {{ 'self_exclude.label_disable_for_permanently' | translate }}
      </label>
    </fieldset>
    <ion-button color="light" (click)="accept()">
      @if (service.exclude.isRunning()) {
        <ion-spinner [attr.aria-label]="'global.please_wait' | translate" />
      } @else {
        {{ 'self_exclude.send_request' | translate }}
      }
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--vx-space-4);
      background: var(--vx-surface-card);
      border-radius: var(--vx-radius-3);
    }

    h2 {
      margin: 0;
      font: var(--vx-weight-strong) var(--vx-type-heading) var(--vx-font);
    }

    p {
      margin: 0 0 var(--vx-space-2);
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }

    fieldset {
      padding: 0;
      margin: 0 0 var(--vx-space-2);
      border: 0;
    }

    ion-button {
      min-width: 120px;
      min-height: var(--vx-touch);
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelfExcludeComponent {
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  protected readonly service = inject(SelfExcludeService);
  protected readonly permanently = PERMANENTLY;
  /**
   * Read once, when the component is created. Without a token the list is empty, and only the
   * permanent choice is offered.
   */
  protected readonly items = getSelfExcludeOptionsFromToken(AppConfig.icParams.self_exclude_period_token);
  /**
   * The first period is chosen beforehand. Where there are none, it is the permanent exclusion, so
   * something is selected from the start.
   */
  protected readonly selectedItem = signal(this.items[0] ?? PERMANENTLY);

  /**
   * Missing until the first question is asked. It is not cleared afterwards, so it may point to an
   * alert that has already closed.
   */
  private question?: HTMLIonAlertElement;

  constructor() {
    // Who signs in next, maybe in another tab, must not answer it.
    whenSessionEnds(() => void this.question?.dismiss());
  }

  protected readonly accept = oneAtATime(async () => {
    // The fieldset is disabled during a request but the button is not, so a click can still arrive
    // here. `oneAtATime` doesn't cover this, as the request starts from the alert's handler and
    // isn't awaited.
    if (this.service.exclude.isRunning()) return;
    const item = this.selectedItem();
    if (item === PERMANENTLY) {
      const disclaimer = this.text('self_exclude.are_you_sure_permanently_disclaimer');
      // An exclusion for good has no amount: it goes out with null as the period and 'n' in place
      // of a unit.
      await this.confirm(this.text('self_exclude.are_you_sure_permanently'), disclaimer, null, 'n');
      return;
    }
    const period = getSelfExcludeOptionPart(item, 'value');
    const type = getSelfExcludeOptionPart(item, 'type');
    // An option like "6" or "6_m_d" gives null for both parts, and "_m" an empty amount. They end
    // in the error alert instead of a request.
    if (period && type) {
      // The replacement is a function so that its text goes in literally; in a plain string, `$`
      // sequences would have a special meaning.
      const question = this.text('self_exclude.are_you_sure_period').replace('{0}', () =>
        this.periodOf(item),
      );
      await this.confirm(question, '', period, type);
    } else {
      await this.overlays.alert({ header: this.text('global.error'), buttons: ['OK'] });
    }
  });

  /** "3 months" */
  protected periodOf(item: string): string {
    // An unknown unit gives an empty key, and the `&&` below keeps it from being looked up as a
    // text. For "3_m" the key is 'date.months', put after the 3.
    const unit = formatDateTypeStr(item);
    return `${getSelfExcludeOptionPart(item, 'value') ?? ''} ${unit && this.text(unit)}`;
  }

  /**
   * Puts up the question without waiting for the answer. Period and type are bound into the
   * confirm handler, so a later change of the selection can't alter what is sent.
   */
  private async confirm(
    header: string,
    subHeader: string,
    period: string | null,
    type: string,
  ): Promise<void> {
    // A tap beside the alert doesn't close it, so the player has to use a button. The handler's
    // `void` returns undefined, which lets the alert close without waiting for the request.
    this.question = await this.overlays.alert({
      header,
      subHeader,
      backdropDismiss: false,
      buttons: [
        { text: this.text('global.cancel'), role: 'cancel' },
        { text: this.text('global.confirm'), handler: () => void this.service.exclude(period, type) },
      ],
    });
  }
}
