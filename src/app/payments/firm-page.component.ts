import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IframeComponent } from '../core/outside/iframe.component';
import { FormFields } from '../core/outside/post-form';
import { joinLayers } from '../core/overlays/layers';
import { ViewTypeService } from '../core/view/view-type.service';
import { FirmOpeningComponent } from './firm-opening.component';

/** The page of a payment firm over the page that has led there, which the way back opens again. */
@Component({
  selector: 'wz-firm-page',
  imports: [FirmOpeningComponent, IframeComponent, TranslatePipe],
  template: `
    @if (viewType.isViewTypeDesktop()) {
      <button type="button" class="back" (click)="closed.emit()">{{ 'global.back' | translate }}</button>
    }
    @if (!isThere()) {
      <wz-firm-opening [firm]="firm()" [amount]="amount()" />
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
    joinLayers(() => {
      this.closed.emit();
    });
  }
}
