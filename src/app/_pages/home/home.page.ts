import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { LoginService } from '../../account/login.service';
import { ViewTypeService } from '../../core/view/view-type.service';
import { BasePage } from '../../frame/base-page.component';

/** The start page, an overview of the whole offer. */
@Component({
  selector: 'app-home',
  imports: [BasePage],
  template: `<wz-base-page title="Home" showReload bottomBar />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomePage {
  /** Why the page was opened, as its route says. */
  readonly origin = input<string>();

  constructor() {
    const loginService = inject(LoginService);
    const viewType = inject(ViewTypeService);
    effect(() => {
      if (this.origin() === 'LOGIN' && viewType.isViewTypeDesktop()) void loginService.openLoginModal();
    });
  }
}
