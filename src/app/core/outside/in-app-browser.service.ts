import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, Subject } from 'rxjs';
import { UtilsService } from '../device/utils.service';
import { Overlays } from '../overlays/overlays.service';
import { AuthStateService } from '../session/auth-state.service';
import { texts } from '../texts/texts';
import { backFromOutside } from './post-form';
import { webAddress } from './web-address';

type Address = string | null | undefined;

/** How much of an address is told to who listens. */
type Told = 'all' | 'origin';

/** Opens every page that is not one of the client's own. What does not lead to a web page stays closed. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly authState = inject(AuthStateService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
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
  openExternalLinkInDefaultBrowser(address: Address, told: Told = 'all'): void {
    const page = webAddress(address);
    if (page !== null && this.utils.isPlatformBrowser() && !canOpenTab()) void this.offerTab(page, told);
    else this.open(page, openTab, told);
  }

  /** In the phone's in-app browser window; a plain browser has only its tabs. */
  openExternalLinkInApp(address: Address): void {
    if (this.utils.isPlatformBrowser()) this.openExternalLinkInDefaultBrowser(address);
    else this.open(address, openPhoneBrowserView);
  }

  /** Leaves the client. */
  openExternalLinkInCurrentTab(address: Address, told: Told = 'all'): void {
    const leave = (page: string): void => {
      location.assign(page);
      // The phone shell hands it to the device's browser, and stays.
      if (this.utils.isPlatformBrowser()) void backFromOutside();
    };
    this.open(address, leave, told);
  }

  /** A file that the browser saves. The client stays. */
  download(address: Address): void {
    this.open(address, (file) => {
      location.assign(file);
    });
  }

  /** The address of every page that is opened here, not replayed. The session isn't told, if the page gets it. */
  getOutboundLinkAsObservable(): Observable<string> {
    return this.outbound.asObservable();
  }

  private open(address: Address, show: (page: string) => unknown, told: Told = 'all'): void {
    const page = webAddress(address);
    if (page === null) return;
    // First, because the current tab may be gone afterwards.
    this.outbound.next(told === 'all' ? this.withoutSession(page) : new URL(page).origin);
    void show(page);
  }

  private async offerTab(page: string, told: Told): Promise<void> {
    const open = (): void => {
      this.open(page, openTab, told);
    };
    await this.overlays.alert({
      header: this.text('outside_page.go_on', { site: new URL(page).hostname }),
      buttons: [
        { text: this.text('global.cancel'), role: 'cancel' },
        { text: this.text('outside_page.open'), handler: open },
      ],
    });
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

/** Browsers block a new tab that comes too long after a tap. Older ones don't tell. */
const canOpenTab = (): boolean => (navigator as Partial<Navigator>).userActivation?.isActive ?? true;

const openTab = (page: string): unknown => window.open(page, '_blank', 'noopener');

async function openPhoneBrowserView(url: string): Promise<void> {
  const { Browser } = await import('@capacitor/browser');
  await Browser.open({ url });
}
