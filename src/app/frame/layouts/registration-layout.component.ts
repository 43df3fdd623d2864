import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileLayoutComponent } from './mobile-layout.component';

/** Frames the forms by which an account is opened: on the desktop nothing stands beside them. */
@Component({
  selector: 'wz-registration-layout',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegistrationLayoutComponent {
  protected readonly desktop: ComponentLoader = () =>
    import('./external-links-desktop.component').then((m) => m.ExternalLinksDesktopComponent);
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileLayoutComponent);
}
