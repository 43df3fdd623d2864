import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { IframeComponent } from '../core/outside/iframe.component';
import { FormFields } from '../core/outside/post-form';
import { joinLayers } from '../core/overlays/layers';
import { MoneyComponent } from '../core/ui/money.component';
import { ViewTypeService } from '../core/view/view-type.service';

/** The page of a payment firm over the page that has led there, which the way back opens again. */
@Component({
  selector: 'wz-firm-page',
  imports: [IframeComponent, IonSpinner, MoneyComponent, TranslatePipe],
  template: `
    @if (viewType.isViewTypeDesktop()) {
      <button type="button" class="back" (click)="closed.emit()">{{ 'global.back' | translate }}</button>
    }
    @if (!isThere()) {
      <div class="waiting" role="status">
        <ion-spinner name="crescent" />
        <wz-money [amount]="amount()" />
        <h2>{{ 'payment.firm_opening' | translate: { firm: firm() } }}</h2>
        <p>{{ 'payment.firm_text' | translate }}</p>
      </div>
    }
    <wz-iframe
      hideCloseButton
      [class.hidden]="!isThere()"
      [url]="address()"
      [fields]="fields()"
      [title]="firm()"
      (loaded)="isThere.set(true); loaded.emit()"
    />
  `,
  styleUrl: './firm-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { slot: 'fixed' },
})
export class FirmPageComponent {
  readonly address = input.required<string | undefined>();
  readonly fields = input<FormFields | null>(null);
  /** Its name. */
  readonly firm = input.required<string>();
  readonly amount = input.required<number>();
  /** A page of the firm's is there: the first, or the next one. */
  readonly loaded = output();
  /** The player has gone back. */
  readonly closed = output();

  protected readonly viewType = inject(ViewTypeService);
  protected readonly isThere = signal(false);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The bar with the way back may be scrolled away, and below this nothing scrolls.
    afterNextRender(() => void host.closest('ion-content')?.scrollToTop());
    joinLayers(() => {
      this.closed.emit();
    });
  }
}
