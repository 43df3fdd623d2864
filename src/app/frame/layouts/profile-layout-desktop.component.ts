import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageBelowBarComponent } from './page-below-bar.component';

/** The user's own pages. */
@Component({
  selector: 'wz-profile-layout-desktop',
  imports: [PageBelowBarComponent],
  template: `<wz-page-below-bar inColumn />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileLayoutDesktopComponent {}
