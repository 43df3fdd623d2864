import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { StartErrorService } from './start-error.service';

/** Frames every page in wide windows. */
@Component({
  selector: 'wz-desktop-app-layout',
  imports: [RouterOutlet],
  template: `
    <div class="DESK-main-page-wrapper app-container--nested-scroll">
      <router-outlet />
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }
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
