/*
 * Shows the provider's face login in a container of the page and turns its answer into a login.
 * One effect drives it: when the page is shown, or a try is counted, it opens a visit that
 * prepares the provider's instance and renders the view. When the page is left or tried anew, the
 * visit's signal is aborted and the container emptied, so that late answers of an old visit are
 * dropped. A refused face counts a new try, which starts the same path again.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { FaceLoginReply, IncodeService } from '../../../account/identity/incode.service';
import { LoginService } from '../../../account/login.service';
import { RoutePath } from '../../../core/navigation/route-path';
import { Overlays } from '../../../core/overlays/overlays.service';
import { texts } from '../../../core/texts/texts';
import { Load, LoadStateComponent } from '../../../core/ui/load-state.component';
import { pageShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';

/** Signs a player in by their face, in the provider's view. It starts anew whenever the page comes to the front. */
@Component({
  selector: 'wz-incode-login-page',
  imports: [BasePage, LoadStateComponent],
  template: `
    <wz-base-page showBack bottomBar>
      <wz-load-state [reply]="preparation" failedText="incode.error.face_login" />
      <div #incodeContainer></div>
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncodeLoginPage {
  private readonly incodeService = inject(IncodeService);
  private readonly login = inject(LoginService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();

  private readonly incodeContainer = viewChild.required<ElementRef<HTMLElement>>('incodeContainer');
  private readonly tries = signal(0);
  /**
   * The state behind preparation, which the template hands to the load state. Only open sets it,
   * while reload merely counts a try and leaves the rest to the effect.
   */
  private readonly status = signal<'loading' | 'resolved' | 'error'>('loading');
  protected readonly preparation: Load = {
    status: this.status,
    error: computed(() => (this.status() === 'error' ? new Error('No face login') : undefined)),
    reload: () => {
      this.tries.update((tries) => tries + 1);
      return true;
    },
  };

  constructor() {
    // With requireSync, pageShown must give a value at once on subscribing, else toSignal throws.
    // So isShown is never undefined.
    const isShown = toSignal(pageShown(), { requireSync: true });
    afterRenderEffect((onCleanup) => {
      // Read only so that the effect depends on it: each reload raises the number and so runs the
      // effect again.
      this.tries();
      if (!isShown()) return;
      const container = this.incodeContainer().nativeElement;
      const visit = new AbortController();
      onCleanup(() => {
        visit.abort();
        container.replaceChildren();
      });
      // Untracked, since open runs within the effect up to its first await, and signals read there
      // would otherwise start the login anew when they change.
      void untracked(() => this.open(container, visit.signal));
    });
  }

  private async open(container: HTMLElement, visit: AbortSignal): Promise<void> {
    this.status.set('loading');
    try {
      await this.incodeService.prepareIncodeInstance();
      // The player may have left during the wait. The cleanup has then emptied the container, and
      // nothing may be rendered into it.
      if (visit.aborted) return;
      const isRendered = await this.incodeService.renderLogin(container, {
        onReply: (reply) => {
          if (!visit.aborted) void this.takeReply(reply);
        },
        onError: (message) => {
          if (!visit.aborted) void this.overlays.tellOutcome(this.text('global.error'), message);
        },
      });
      this.status.set('resolved');
      // Without a rendered view the ordinary login takes this page's place in the history, so that
      // the way back doesn't lead here again.
      if (!isRendered) void this.nav.navigateForward(RoutePath.LOGIN, { replaceUrl: true });
    } catch (error) {
      console.error('The face login is not ready', error);
      if (!visit.aborted) this.status.set('error');
    }
  }

  private async takeReply({ reply, refusal }: FaceLoginReply): Promise<void> {
    if (reply) {
      await this.login.handleLoginSuccess(reply);
      return;
    }
    // Awaited first, so that the new try begins only when the handling of the error is over.
    // Without a refusal it gets null and the text for an unknown face.
    await this.login.handleLoginError(refusal ?? null, 'incode.error.unknown_face');
    this.preparation.reload();
  }
}
