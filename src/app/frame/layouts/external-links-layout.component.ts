/*
 * Leaves the choice between a desktop and a mobile frame to the view type switch, which gets a
 * loader for each.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileLayoutComponent } from './mobile-layout.component';

/** Frames the pages that an outside partner fills. */
@Component({
  selector: 'wz-external-links-layout',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalLinksLayoutComponent {
  /**
   * Imported on demand, so the desktop frame's code is not fetched before this is called; a static
   * import would undo that.
   */
  protected readonly desktop: ComponentLoader = () =>
    import('./external-links-desktop.component').then((m) => m.ExternalLinksDesktopComponent);
  /**
   * Already imported above, and wrapped in a promise only to fit the loader type.
   */
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileLayoutComponent);
}
