import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../frame/base-page.component';
import { CasinoComponent } from './casino.component';

/** The older casino, for operators that have no lobbies. */
@Component({
  selector: 'wz-casino-page',
  imports: [BasePage, CasinoComponent],
  template: `<wz-base-page showBack bottomBar><wz-casino /></wz-base-page>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoPage {}
