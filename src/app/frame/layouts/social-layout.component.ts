/*
 * Gives the view type switch one loader for the desktop, where the arena has a bar of its own
 * look, and one for mobile.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileLayoutComponent } from './mobile-layout.component';

/** Frames the ticket arena. */
@Component({
  selector: 'wz-social-layout',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialLayoutComponent {
  /**
   * Picks the named class out of the loaded module, since the switch expects a component and not
   * the module around it.
   */
  protected readonly desktop: ComponentLoader = () =>
    import('./social-layout-desktop.component').then((m) => m.SocialLayoutDesktopComponent);
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileLayoutComponent);
}
