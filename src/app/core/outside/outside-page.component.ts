import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import openOutline from 'icons/open-outline.svg';
import { IconComponent } from '../ui/icon.component';
import { ModalHeaderComponent } from '../overlays/modal-header.component';
import { Overlays } from '../overlays/overlays.service';
import { FrameSpinnerComponent } from './frame-spinner.component';
import { IframeComponent } from './iframe.component';

/** An outside page over the current screen. One that refuses to be framed can be opened in a tab. */
@Component({
  selector: 'wz-outside-page',
  imports: [FrameSpinnerComponent, IconComponent, IframeComponent, ModalHeaderComponent, TranslatePipe],
  templateUrl: './outside-page.component.html',
  styles: `
    .tab {
      display: flex;
      flex: 1;
      justify-content: end;
    }
    a {
      display: grid;
      place-items: center;
      width: var(--vx-touch);
      height: var(--vx-touch);
      font-size: 24px;
      color: var(--vx-text);
    }
    .page {
      position: relative;
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutsidePageComponent {
  /** A whole web address. */
  readonly address = input.required<string>();
  /** A text key, or a text. */
  readonly name = input.required<string>();

  private readonly overlays = inject(Overlays);
  protected readonly tabIcon = openOutline;
  protected readonly loaded = signal(false);

  protected close(): void {
    void this.overlays.dismissModal();
  }
}
