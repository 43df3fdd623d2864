import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageBelowBarComponent } from './page-below-bar.component';

/** The ticket arena, as wide as the window, below a bar of its own look. */
@Component({
  selector: 'wz-social-layout-desktop',
  imports: [PageBelowBarComponent],
  template: `<wz-page-below-bar changeBackgroundHeader />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialLayoutDesktopComponent {}
