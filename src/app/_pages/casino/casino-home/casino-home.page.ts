import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { pageShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { CasinoHomeComponent } from './casino-home.component';
import { CasinoTabsComponent } from './casino-tabs.component';

/** What leads to a lobby may name the room to start with, or ask for its search. */
interface LobbyState {
  roomCode?: string;
  search?: boolean;
}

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
        [roomCode]="roomCode()"
        [search]="search()"
        [showWinners]="showWinners"
      />
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoHomePage {
  private readonly location = inject(Location);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly isShown = toSignal(pageShown(), { requireSync: true });

  protected readonly implementationName = this.route.paramMap.get('implName');
  protected readonly lobbyCode = this.route.paramMap.get('lobbyCode');
  protected readonly showWinners = this.route.routeConfig?.path === 'casino-lobby/winners';

  /** Read anew whenever something leads here, which may find the page still open. */
  private readonly state = linkedSignal<boolean, LobbyState>({
    source: this.isShown,
    computation: (isShown, previous) =>
      isShown || !previous ? ((this.location.getState() ?? {})) : previous.value,
  });
  protected readonly roomCode = computed(() => this.state().roomCode ?? null);
  protected readonly search = computed(() => this.state().search === true);
}
