import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { MoneyComponent } from '../core/ui/money.component';

/** Covers the page of a way to pay until that of the payment firm is there. */
@Component({
  selector: 'wz-firm-opening',
  imports: [IonSpinner, MoneyComponent, TranslatePipe],
  template: `
    <ion-spinner name="crescent" />
    <wz-money [amount]="amount()" />
    <h2>{{ 'payment.firm_opening' | translate: { firm: firm() | translate } }}</h2>
    <p>{{ 'payment.firm_text' | translate }}</p>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      z-index: var(--vx-z-sticky);
      display: grid;
      gap: var(--vx-space-2);
      place-items: center;
      align-content: start;
      padding: 20vh var(--vx-space-5) 0;
      text-align: center;
      background: var(--vx-surface-page);
    }

    ion-spinner {
      width: 44px;
      height: 44px;
      margin-bottom: var(--vx-space-4);
      color: var(--vx-accent-text);
    }

    wz-money {
      font: var(--vx-weight-strong) var(--vx-type-figure) var(--vx-font);
    }

    h2,
    p {
      max-width: 20rem;
      margin: 0;
    }

    h2 {
      font: var(--vx-weight-strong) var(--vx-type-heading) var(--vx-font);
    }

    p {
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { slot: 'fixed', role: 'status' },
})
export class FirmOpeningComponent {
  /** Its name, or a text key. */
  readonly firm = input.required<string>();
  readonly amount = input.required<number>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The bar with the way back may be scrolled away, and below this nothing scrolls.
    afterNextRender(() => void host.closest('ion-content')?.scrollToTop());
  }
}
