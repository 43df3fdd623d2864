import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import copyOutline from 'icons/copy-outline.svg';
import { UtilsService } from '../device/utils.service';
import { Overlays } from '../overlays/overlays.service';
import { texts } from '../texts/texts';
import { IconComponent } from './icon.component';

/** Copies a text, and says so only when it is on the clipboard: what is pasted next may decide where money goes. */
@Component({
  selector: 'wz-copy-button',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <ion-button color="light" size="small" (click)="copy()">
      <wz-icon slot="start" [svg]="icon" />
      {{ 'clipboard.copy' | translate }}
    </ion-button>
  `,
  styles: `
    wz-icon {
      margin-inline-end: var(--vx-space-1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyButtonComponent {
  readonly text = input.required<string>();

  private readonly overlays = inject(Overlays);
  private readonly say = texts();
  private readonly utils = inject(UtilsService);
  protected readonly icon = copyOutline;

  protected async copy(): Promise<void> {
    const isCopied = await this.write(this.text()).then(
      () => true,
      () => false,
    );
    await this.overlays.toast({
      message: this.say(isCopied ? 'transfer.code_copied_to_clipboard' : 'clipboard.failed'),
      color: isCopied ? 'success' : 'danger',
      buttons: [],
    });
  }

  /** Fails also where a browser has no clipboard, as on a page without https. */
  private async write(text: string): Promise<void> {
    if (this.utils.isPlatformBrowser()) {
      // At once: browsers take it only from a tap.
      await navigator.clipboard.writeText(text);
      return;
    }
    const { Clipboard } = await import('@capacitor/clipboard');
    await Clipboard.write({ string: text });
  }
}
