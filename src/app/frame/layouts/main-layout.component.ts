/*
 * Passes two loaders to the view type switch, so that the large desktop frame and the plain mobile
 * one stay apart.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileLayoutComponent } from './mobile-layout.component';

/** Frames the betting pages. */
@Component({
  selector: 'wz-main-layout',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainLayoutComponent {
  /**
   * The import runs only when the loader is called, which keeps the slip, menus and widgets of the
   * desktop frame out of this module's own imports.
   */
  protected readonly desktop: ComponentLoader = () =>
    import('./main-layout-desktop.component').then((m) => m.MainLayoutDesktopComponent);
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileLayoutComponent);
}
