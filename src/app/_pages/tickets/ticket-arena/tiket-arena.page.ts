/*
 * Shows the ticket arena in a frame and tells it the language, the ticket to open and the session.
 * `session` and `url` are computed: a sign-in, a sign-out or another ticket gives the frame a new
 * address without further calls. Both turn null while the page is not shown, and so the frame
 * loses the address and the session together.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { IframeComponent } from '../../../core/outside/iframe.component';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { SignedInUser } from '../../../core/session/signed-in-user';
import { drawnWhileShown } from '../../../core/view/while-shown';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { NavTopComponent } from '../../../frame/top-bar/nav-top.component';
import { arenaAddress } from './arena-address';

/** The site on which players show their tickets to each other. It knows who is signed in here. */
@Component({
  selector: 'wz-tiket-arena',
  imports: [IframeComponent, IonContent, NavTopComponent, TranslatePipe],
  template: `
    @if (viewType.isViewTypeMobile()) {
      <wz-nav-top showBack changeBackgroundHeader />
    }
    <!-- The site scrolls by itself. -->
    <ion-content [scrollY]="false">
      <wz-iframe
        hideCloseButton
        [url]="url()"
        [title]="'ticket.arena.header' | translate"
        [sessionId]="session()?.sessionId ?? null"
        [userUuid]="session()?.userUuid ?? null"
      />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TiketArenaPage {
  /** In an address that leads to one ticket. */
  readonly ticketId = input<string>();

  private readonly authState = inject(AuthStateService);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(SignedInUser);
  protected readonly viewType = inject(ViewTypeService);
  /** Behind another page, the site is to hear nothing more of the session. */
  private readonly isShown = drawnWhileShown();

  /**
   * A session counts only when token and user record are both there. With a token but no record
   * yet, the arena is opened as for a guest, and the address changes once the record has come.
   */
  protected readonly session = computed(() => {
    const [sessionId, user] = [this.authState.getToken(), this.user.info()];
    return this.isShown() && sessionId && user ? { sessionId, userUuid: user.uuid } : null;
  });
  /**
   * For language `sr_ME`, ticket `7` and nobody signed in, the query is `locale=sr&ticketId=7`;
   * signing in appends sessionId and userUuid.
   */
  protected readonly url = computed(() => {
    const { ticketArenaSocialUrl: site } = AppConfig.icParams;
    // Without a configured site there is nothing to show, and a hidden page gives its address up.
    if (!site || !this.isShown()) return null;
    // Before a language has been set, the arena is opened in English.
    const language = this.translate.currentLang() ?? 'en';
    return arenaAddress(site, { language, ticketId: this.ticketId(), session: this.session() });
  });
}
