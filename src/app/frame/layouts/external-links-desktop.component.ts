import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageBelowBarComponent } from './page-below-bar.component';

/** An outside page, as wide as the window. */
@Component({
  selector: 'wz-external-links-desktop',
  imports: [PageBelowBarComponent],
  template: `<wz-page-below-bar />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalLinksDesktopComponent {}
