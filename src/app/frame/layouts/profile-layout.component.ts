/*
 * Pairs the desktop frame of the account pages with the mobile frame that the other layouts use
 * too, and lets the view type switch pick.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileLayoutComponent } from './mobile-layout.component';

/** Frames the pages of the user's account. */
@Component({
  selector: 'wz-profile-layout',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileLayoutComponent {
  /**
   * A function, not a promise: creating this component does not yet start the import of the
   * desktop frame.
   */
  protected readonly desktop: ComponentLoader = () =>
    import('./profile-layout-desktop.component').then((m) => m.ProfileLayoutDesktopComponent);
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileLayoutComponent);
}
