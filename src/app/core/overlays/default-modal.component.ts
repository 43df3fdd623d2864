import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Overlays } from './overlays.service';

/** A plain message box, opened as a modal. Its texts are text keys, or texts. */
@Component({
  selector: 'wz-default-modal',
  imports: [IonButton, TranslatePipe],
  templateUrl: './default-modal.component.html',
  styleUrl: './default-modal.component.css',
  host: { '[class]': `actionFailed() ? 'action-failed' : 'action-not-failed'` },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultModalComponent {
  readonly title = input('');
  readonly message = input('');
  /** Takes the place of the message; cleaned as markup from outside is. */
  readonly insertHTML = input('');
  readonly buttonTitle = input('global.ok');
  readonly showCancel = input(false);
  readonly actionFailed = input(false);

  private readonly overlays = inject(Overlays);

  protected confirm(): void {
    void this.overlays.dismissModal(true, 'confirm');
  }

  protected closeModal(): void {
    void this.overlays.dismissModal(null, 'cancel');
  }
}
