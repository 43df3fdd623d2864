/*
 * Shows the lobby whose code the address holds. The code goes straight to the lobby component, and
 * it also picks the heading's name from the information about all lobbies, so the lobby doesn't
 * wait for that name. The heading appears on mobile only.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CasinoLobbyComponent } from '../../../casino/lobby/casino-lobby.component';
import { LobbyService } from '../../../casino/lobby/lobby.service';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';

/** A lobby of virtual games, which the casino doesn't list among its own. */
@Component({
  selector: 'wz-lobby-virtual-page',
  imports: [BasePage, CasinoLobbyComponent],
  template: `
    <wz-base-page showBack hideSearch bottomBar>
      <div page-header>
        @if (viewType.isViewTypeMobile() && lobbyName(); as name) {
          <div class="page-head">
            <div class="title">
              <h1>{{ name }}</h1>
            </div>
          </div>
        }
      </div>
      <wz-lobby-virtual isVirtual implementationName="virtual" [lobbyCode]="lobbyCode()" />
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LobbyVirtualPage {
  readonly lobbyCode = input.required<string>();

  private readonly lobbyInfo = toSignal(inject(LobbyService).getILobbiesInfo());
  protected readonly viewType = inject(ViewTypeService);
  /**
   * Undefined until the information has arrived, and also when it has no entry for the code.
   * Either way the template leaves the heading out.
   */
  protected readonly lobbyName = computed(() => this.lobbyInfo()?.[this.lobbyCode()]?.name);
}
