import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import searchOutline from 'icons/search-outline.svg';
import { LobbyHelperService } from '../../../casino/lobby/lobby-helper.service';
import { LobbyService } from '../../../casino/lobby/lobby.service';
import { IconComponent } from '../../../core/ui/icon.component';
import { pageShown } from '../../../core/view/while-shown';
import { lobbyTabs } from './lobby-tabs';

/** The areas of the casino: its start page, the winners, and the lobbies. */
@Component({
  selector: 'wz-casino-tabs',
  imports: [IconComponent, RouterLink, TranslatePipe],
  templateUrl: './casino-tabs.component.html',
  styleUrl: './casino-tabs.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoTabsComponent {
  /** The lobby in view; none on the start page and with the winners. */
  readonly lobbyCode = input.required<string | null>();
  readonly showWinners = input.required<boolean>();

  private readonly helper = inject(LobbyHelperService);
  private readonly lobbies = inject(LobbyService);
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');
  private readonly isShown = toSignal(pageShown());

  protected readonly searchIcon = searchOutline;
  protected readonly homeConfiguration = toSignal(this.lobbies.getCasinoHomeRoomsConfiguration());
  private readonly lobbyInfo = toSignal(this.lobbies.getILobbiesInfo());
  protected readonly lobbiesLoad = this.lobbies.lobbiesLoad;
  protected readonly tabs = computed(() => lobbyTabs(this.lobbyInfo() ?? {}));
  /** Searching is a matter of a lobby, which has a search of its own. */
  protected readonly searched = computed(() =>
    this.lobbyCode() === null
      ? this.tabs().find(({ implementationName }) => implementationName === 'classic')
      : undefined,
  );

  constructor() {
    // Each tab has a page of its own, and so a bar: they all stand where the user has moved the last one.
    afterRenderEffect(() => {
      this.tabs();
      if (!this.isShown()) return;
      const bar = this.bar().nativeElement;
      bar.scrollLeft = this.helper.currentScroll;
      bar.querySelector('.selectedGameType')?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    });
  }

  protected onToolbarScroll(): void {
    if (this.isShown()) this.helper.currentScroll = this.bar().nativeElement.scrollLeft;
  }
}
