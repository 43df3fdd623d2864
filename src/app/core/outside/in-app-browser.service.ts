import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, Subject } from 'rxjs';
import { UtilsService } from '../device/utils.service';
import { Overlays } from '../overlays/overlays.service';
import { AuthStateService } from '../session/auth-state.service';
import { webAddress } from './web-address';

type Address = string | null | undefined;

/** Opens every page that is not one of the client's own. What does not lead to a web page stays closed. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly authState = inject(AuthStateService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly utils = inject(UtilsService);
  private readonly outbound = new Subject<string>();

  /** Over the current screen, until the user closes it. `name`, a text key or a text, is its title. */
  openExternalLinkInModal(address: Address, name: string): void {
    this.open(address, (page) =>
      this.utils.isPlatformBrowser() ? this.openFrame(page, name) : openPhoneBrowserView(page),
    );
  }

  /** The same for a page of the operator's, which is told the language. */
  openOperatorPage(address: string, name: string): void {
    // As it stands, also after a query: the operator's addresses are written for it.
    this.openExternalLinkInModal(`${address}?lang=${this.translate.getCurrentLang() ?? ''}`, name);
  }

  /** In a tab of its own; the phone shell hands it to the device's browser. */
  openExternalLinkInDefaultBrowser(address: Address): void {
    this.open(address, openTab);
  }

  /** In the phone's in-app browser window; a plain browser has only its tabs. */
  openExternalLinkInApp(address: Address): void {
    this.open(address, (page) =>
      this.utils.isPlatformBrowser() ? openTab(page) : openPhoneBrowserView(page),
    );
  }

  /** Leaves the client. */
  openExternalLinkInCurrentTab(address: Address): void {
    this.open(address, (page) => {
      location.assign(page);
    });
  }

  /** The address of every page that is opened here, not replayed. The session isn't told, if the page gets it. */
  getOutboundLinkAsObservable(): Observable<string> {
    return this.outbound.asObservable();
  }

  private open(address: Address, show: (page: string) => unknown): void {
    const page = webAddress(address);
    if (page === null) return;
    // First, because the current tab may be gone afterwards.
    this.outbound.next(this.withoutSession(page));
    void show(page);
  }

  private withoutSession(page: string): string {
    const { origin, pathname, searchParams } = new URL(page);
    const token = this.authState.getToken();
    return token !== null && [...searchParams.values()].includes(token) ? origin + pathname : page;
  }

  private async openFrame(address: string, name: string): Promise<void> {
    await this.overlays.modal(() => import('./outside-page.component').then((m) => m.OutsidePageComponent), {
      name,
      componentProps: { address, name },
      cssClass: 'outside-page-modal',
    });
  }
}

const openTab = (page: string): unknown => window.open(page, '_blank', 'noopener');

async function openPhoneBrowserView(url: string): Promise<void> {
  const { Browser } = await import('@capacitor/browser');
  await Browser.open({ url });
}
