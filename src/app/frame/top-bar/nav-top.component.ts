/*
 * Gathers the settings that a page puts on its top bar into one TopBar object and passes it to the
 * bar of the current view. The view switch calls one of the two loaders and gives the loaded
 * component that object as its input bar.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ComponentLoader, ViewTypeSwitchComponent } from '../../core/view/view-type-switch.component';
import { MobileNavTopComponent } from './mobile-nav-top.component';
import { TopBar } from './top-bar';

/** The top bar of every page, in the form of the current view. */
@Component({
  selector: 'wz-nav-top',
  imports: [ViewTypeSwitchComponent],
  template: `<wz-view-type-switch [desktop]="desktop" [mobile]="mobile" [inputs]="{ bar: bar() }" />`,
  styles: `
    /* Its room is there before the bar is, or the page would jump. */
    :host {
      display: block;
      min-height: var(--vx-top-bar);
    }
    :host-context(wz-desktop-app-layout) {
      min-height: var(--vx-desk-top-bar);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavTopComponent {
  readonly title = input<string>();
  /**
   * With booleanAttribute a bare attribute counts as true and the text "false" as false, so a page
   * can write showBack without a binding.
   */
  readonly showBack = input(false, { transform: booleanAttribute });
  readonly searchOnPage = input(false, { transform: booleanAttribute });
  readonly hideButtons = input(false, { transform: booleanAttribute });
  readonly showReload = input(false, { transform: booleanAttribute });
  readonly hideSearch = input(false, { transform: booleanAttribute });
  readonly changeBackgroundHeader = input(false, { transform: booleanAttribute });

  /**
   * A change of one input makes a new object; until then the same one is returned. A new setting
   * has to be added to TopBar, to the inputs and here.
   */
  protected readonly bar = computed<TopBar>(() => ({
    title: this.title(),
    showBack: this.showBack(),
    searchOnPage: this.searchOnPage(),
    hideButtons: this.hideButtons(),
    showReload: this.showReload(),
    hideSearch: this.hideSearch(),
    changeBackgroundHeader: this.changeBackgroundHeader(),
  }));
  /**
   * The import runs only when the loader is called, which keeps the desktop bar and its
   * dependencies out of the first load.
   */
  protected readonly desktop: ComponentLoader = () =>
    import('./desktop-nav-top.component').then((m) => m.DesktopNavTopComponent);
  /**
   * This bar is imported statically and is there at once; the promise only gives it the same shape
   * as the desktop loader.
   */
  protected readonly mobile: ComponentLoader = () => Promise.resolve(MobileNavTopComponent);
}
