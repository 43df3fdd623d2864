import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'icons/chevron-back-outline.svg';
import { PokerClient } from '../../../casino/poker/poker-client.service';
import { FullScreenButtonComponent } from '../../../core/device/full-screen-button.component';
import { RoutePath } from '../../../core/navigation/route-path';
import { WayBack } from '../../../core/navigation/way-back';
import { IconComponent } from '../../../core/ui/icon.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { PokerGameWrapperComponent } from './poker-game-wrapper.component';

/** The poker firm's client, below a slim bar on a phone. */
@Component({
  selector: 'wz-poker-game',
  imports: [FullScreenButtonComponent, IconComponent, IonContent, PokerGameWrapperComponent, TranslatePipe],
  template: `
    @if (viewType.isViewTypeMobile()) {
      <header>
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'global.back' | translate"
          (click)="back()"
        >
          <wz-icon [svg]="icon" />
        </button>
        <h1>Poker</h1>
        <wz-full-screen-button />
      </header>
    }
    <!-- The client scrolls by itself. -->
    <ion-content [scrollY]="false">
      @if (!client.opensOutside()) {
        <wz-poker-game-wrapper />
      }
    </ion-content>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-1);
      background: var(--vx-surface-bar);
      border-bottom: 1px solid var(--vx-line);
    }

    h1 {
      flex: 1;
      margin: 0;
      font: var(--vx-weight-name) var(--vx-type-body) var(--vx-font);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PokerGamePage {
  private readonly wayBack = inject(WayBack);
  protected readonly client = inject(PokerClient);
  protected readonly icon = chevronBackOutline;
  protected readonly viewType = inject(ViewTypeService);

  /** The operator wants the client in a window of its own, which an address alone can't open. */
  protected ionViewDidEnter(): void {
    if (this.client.opensOutside()) this.back();
  }

  protected back(): void {
    void this.wayBack.go({ path: RoutePath.POKER });
  }
}
