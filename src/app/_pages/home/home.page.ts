import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../frame/base-page.component';

/** The start page, an overview of the whole offer. */
@Component({
  selector: 'app-home',
  imports: [BasePage],
  template: `<wz-base-page title="Home" showReload bottomBar />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomePage {}
