import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PokerClient } from '../../../casino/poker/poker-client.service';
import { RoutePath } from '../../../core/navigation/route-path';
import { WayBack } from '../../../core/navigation/way-back';
import { SlimBarComponent } from '../../../core/ui/slim-bar.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { PokerGameWrapperComponent } from './poker-game-wrapper.component';

/** The poker firm's client, below a slim bar on a phone. */
@Component({
  selector: 'wz-poker-game',
  imports: [IonContent, PokerGameWrapperComponent, SlimBarComponent],
  template: `
    @if (viewType.isViewTypeMobile()) {
      <wz-slim-bar heading="Poker" (back)="back()" />
    }
    <!-- The client scrolls by itself. -->
    <ion-content [scrollY]="false">
      @if (!client.opensOutside()) {
        <wz-poker-game-wrapper />
      }
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PokerGamePage {
  private readonly wayBack = inject(WayBack);
  protected readonly client = inject(PokerClient);
  protected readonly viewType = inject(ViewTypeService);

  /** The operator wants the client in a window of its own, which an address alone can't open. */
  protected ionViewDidEnter(): void {
    if (this.client.opensOutside()) this.back();
  }

  protected back(): void {
    void this.wayBack.go({ path: RoutePath.POKER });
  }
}
