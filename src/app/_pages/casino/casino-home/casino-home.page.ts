/*
 * Reads the route once and hands the same lobby code and winners flag to the tab bar and to the
 * content, so that both agree on the tab in view.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { BasePage } from '../../../frame/base-page.component';
import { CasinoHomeComponent } from './casino-home.component';
import { CasinoTabsComponent } from './casino-tabs.component';

/** Every address below "casino-lobby" has a page of its own, which shows one tab as long as it lives. */
@Component({
  selector: 'wz-casino-home-page',
  imports: [BasePage, CasinoHomeComponent, CasinoTabsComponent],
  template: `
    <wz-base-page showBack searchOnPage hideSearch bottomBar>
      <wz-casino-tabs page-header [lobbyCode]="lobbyCode" [showWinners]="showWinners" />
      <wz-casino-home
        [implementationName]="implementationName"
        [lobbyCode]="lobbyCode"
        [showWinners]="showWinners"
      />
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoHomePage {
  /**
   * A snapshot doesn't follow later changes of the parameters, so the fields below keep the values
   * from the page's creation.
   */
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly implementationName = this.route.paramMap.get('implName');
  protected readonly lobbyCode = this.route.paramMap.get('lobbyCode');
  /**
   * Compares with the path as the route table spells it, so a renamed route needs the same change
   * here, or the flag stays false.
   */
  protected readonly showWinners = this.route.routeConfig?.path === 'casino-lobby/winners';
}
