/*
 * Offers the view type switch a frame with menu and side columns for the desktop, and the shared
 * page stack for mobile.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileLayoutComponent } from './mobile-layout.component';

/** Frames the virtual games. */
@Component({
  selector: 'wz-virtual-lobby-layout',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualLobbyLayoutComponent {
  /**
   * Loaded on first call; later calls get the same module from the loader's cache, so switching
   * back and forth does not fetch it again.
   */
  protected readonly desktop: ComponentLoader = () =>
    import('./virtual-lobby-layout-desktop.component').then((m) => m.VirtualLobbyLayoutDesktopComponent);
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileLayoutComponent);
}
