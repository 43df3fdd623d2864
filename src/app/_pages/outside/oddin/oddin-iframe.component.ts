/*
 * Loads the partner's script and lets it build its frame in the container while the page is shown.
 * A render effect builds the frame and its cleanup takes it away, so a hidden page, another
 * language or a changed sign-in ends the old frame before a new one comes. The frame reports its
 * moves to eventHandler, which writes the place into the address, and options reads it from there
 * for the next frame. The address is thus what carries the place from one frame to the next.
 */
import { Location } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  resource,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { convertCurrency } from '../../../core/config/currency-code';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { UtilsService } from '../../../core/device/utils.service';
import { FrameSpinnerComponent } from '../../../core/outside/frame-spinner.component';
import { loadScriptInTime } from '../../../core/outside/load-script';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { pageShown } from '../../../core/view/while-shown';
import { addressOf, BifrostOptions, partnersLanguage, placeIn } from './bifrost';
import { EsportsQueries } from './esports-queries.service';

const CONTAINER = 'bifrost';

/**
 * The partner's frame, which its script builds. The address follows the user through the partner's offer, so a
 * reload, the way back, another language and a sign-in all lead to the same place.
 */
@Component({
  selector: 'wz-oddin-iframe',
  imports: [FrameSpinnerComponent, LoadStateComponent],
  template: `
    <wz-load-state [reply]="script">
      <ng-template #loading><wz-frame-spinner /></ng-template>
    </wz-load-state>
    <div #container class="iframe-wrapper"></div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
    }
    .iframe-wrapper {
      height: 100%;
    }
    .iframe-wrapper:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OddinIframeComponent {
  private readonly authState = inject(AuthStateService);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly location = inject(Location);
  private readonly queries = inject(EsportsQueries);
  private readonly translate = inject(TranslateService);
  private readonly utils = inject(UtilsService);

  protected readonly script = resource({
    loader: async () => {
      const hasCome = await loadScriptInTime(AppConfig.icParams.oddinIFrameScriptUrl);
      // Both have to hold, as a script can load in time and still not set window.oddin. The error
      // turns the resource into a failed reply for the load state.
      if (!hasCome || !window.oddin) throw new Error('The esports partner has not come');
      return window.oddin;
    },
  });

  constructor() {
    // With requireSync the signal has a value from the start and is never undefined; toSignal
    // throws if pageShown() does not emit at once.
    const isShown = toSignal(pageShown(), { requireSync: true });
    // A page behind another one isn't drawn anew, so it could not take the frame away.
    afterRenderEffect((onCleanup) => {
      // Reading value() of a failed resource would throw, so hasValue() comes first. When a run
      // ends here, the cleanup of the run before has already removed its frame.
      if (!isShown() || !this.script.hasValue()) return;
      const oddin = this.script.value();
      // A session that is only renewed leaves the frame alone.
      this.authState.isAuthenticated();
      const language = this.translate.currentLang() ?? 'en';
      const container = this.container().nativeElement;
      // One for each frame. An event that arrives after the cleanup finds its own signal aborted,
      // so a removed frame can no longer change the address that the next one starts from.
      const frame = new AbortController();
      // Runs before the effect runs again and when the component is destroyed. Once emptied, the
      // container matches the :empty rule of the styles and is hidden.
      onCleanup(() => {
        frame.abort();
        container.removeAttribute('id');
        container.replaceChildren();
      });
      // The partner takes the first of that name, and the page before may still be leaving.
      document.getElementById(CONTAINER)?.removeAttribute('id');
      // Has to be set before the call below, which names the container only by the selector
      // "#bifrost".
      container.id = CONTAINER;
      // Signals that are read inside options, such as for the token, must not become dependencies
      // of the effect, or a renewed session would build the frame anew. The language is read
      // outside, since a change of it should do so.
      oddin.buildBifrost(untracked(() => this.options(language, frame.signal)));
    });
  }

  private options(language: string, frame: AbortSignal): BifrostOptions {
    const { oddinIFrameBaseUrl: site = '', oddinIFrameBrandToken: brandToken } = AppConfig.icParams;
    // At the address /oddin/abcd the frame's base address ends in "?route=abcd"; without a place
    // it is the configured one alone.
    const place = placeIn(this.location.path());
    const isIosApp = this.utils.isApplication() && this.utils.isPlatformIos();
    return {
      token: this.authState.getToken() ?? undefined,
      brandToken,
      baseUrl: place === null ? site : `${site}?route=${place}`,
      language: partnersLanguage(language),
      currency: convertCurrency(String(ParameterHelper.getParameterValue('B_VALUTA') ?? '')),
      customDomain: isIosApp ? 'localhost' : '',
      contentElement: `#${CONTAINER}`,
      eventHandler: (event) => {
        if (frame.aborted || event?.type !== 'ROUTE_CHANGE' || !event.route) return;
        // Changes the address without a navigation of the router and without a new history entry,
        // so the frame stays and moves inside it add no steps to the way back. The state is handed
        // on, as it would otherwise be replaced by null.
        this.location.replaceState(addressOf(event.route), '', this.location.getState());
        this.queries.sendAnalytics(event.route);
      },
    };
  }
}
