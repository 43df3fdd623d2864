import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { KeptAnswer } from '../../../core/http/kept-answer';
import { Overlays } from '../../../core/overlays/overlays.service';
import { texts } from '../../../core/texts/texts';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { PaymentPage } from '../../../frame/payment-page.component';
import { GenerateTanService } from '../../../payments/transfer/generate-tan.service';

/** The player's transaction number, which the platform makes and keeps. */
@Component({
  selector: 'wz-generate-tan-page',
  imports: [IonButton, IonSpinner, LoadStateComponent, PaymentPage, TranslatePipe],
  template: `
    <wz-payment-page heading="nx_payout.generate.tan">
      <p>{{ 'profile_tan.tan_message' | translate }}</p>
      <wz-load-state [reply]="reply.load">
        <div class="tan" role="status">
          @if (reply.value()?.string; as tan) {
            <span>{{ 'nx_profile_generate_tan.current_tan' | translate }}:</span>
            <output>{{ tan }}</output>
          }
        </div>
        <ion-button expand="block" [disabled]="isBusy()" (click)="generate()">
          @if (isBusy()) {
            <ion-spinner [attr.aria-label]="'global.please_wait' | translate" />
          } @else {
            {{ 'payout.generate.tan' | translate }}
          }
        </ion-button>
      </wz-load-state>
    </wz-payment-page>
  `,
  styles: `
    p {
      margin: 0;
      color: var(--vx-text-2);
    }

    .tan {
      display: grid;
      justify-items: center;
      gap: var(--vx-space-1);
      min-height: 3.5rem;
      margin-block: var(--vx-space-4);
      color: var(--vx-text-2);
    }

    output {
      font: var(--vx-weight-strong) var(--vx-type-figure) var(--vx-font);
      color: var(--vx-text);
      user-select: text;
    }

    ion-button {
      min-height: 52px;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenerateTanPage {
  private readonly overlays = inject(Overlays);
  private readonly tans = inject(GenerateTanService);
  private readonly text = texts();
  protected readonly reply = new KeptAnswer<{ string?: string | null } | null>();
  protected readonly isBusy = signal(false);

  constructor() {
    void this.reply.ask(this.tans.getTan());
  }

  protected async generate(): Promise<void> {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    const hasCome = await this.reply.ask(this.tans.generateTan());
    this.isBusy.set(false);
    if (hasCome) return;
    // There may be a new one all the same.
    void this.reply.ask(this.tans.getTan());
    await this.overlays.toast({ message: this.text('profile_tan.failed'), color: 'danger' });
  }
}
