import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileLayoutComponent } from './mobile-layout.component';

/** Frames the casino: on the desktop it has the whole width below the top bar. */
@Component({
  selector: 'wz-casino-layout',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoLayoutComponent {
  protected readonly desktop: ComponentLoader = () =>
    import('./external-links-desktop.component').then((m) => m.ExternalLinksDesktopComponent);
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileLayoutComponent);
}
