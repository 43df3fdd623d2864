import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { StartErrorService } from './start-error.service';

/** Frames every page in wide windows. */
@Component({
  selector: 'wz-desktop-app-layout',
  imports: [IonApp, RouterOutlet],
  template: `
    <ion-app class="DESK--app">
      <div class="DESK-main-page-wrapper app-container--nested-scroll">
        <router-outlet />
      </div>
    </ion-app>
  `,
  styles: `
    .DESK-main-page-wrapper {
      height: 100%;
      overflow: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopAppLayoutComponent {
  constructor() {
    void inject(StartErrorService).show();
  }
}
