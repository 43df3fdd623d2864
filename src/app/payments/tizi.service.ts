import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { newUuid } from '../core/device/uuid';
import { PlatformApi } from '../core/http/platform-api';
import { submitOnce } from '../core/http/submit-once';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { Overlays } from '../core/overlays/overlays.service';
import { texts } from '../core/texts/texts';

/** Transfers by the firm of that name, on a page of its own. */
@Injectable({ providedIn: 'root' })
export class TiziService {
  private readonly api = inject(PlatformApi);
  private readonly browser = inject(InAppBrowserService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();

  /** Opens the page that the firm has made for this player, unless they have left ours by then. */
  readonly open = submitOnce({
    run: async (send, isWanted: () => boolean) => {
      const { data: address } = await send(this.getTiziRequestUrl());
      return { address, isWanted };
    },
    failed: (_error, [isWanted]) => ({ address: null, isWanted }),
    tell: async ({ address, isWanted }) => {
      if (!isWanted()) return;
      if (address) this.browser.openExternalLinkInDefaultBrowser(address, 'origin');
      else await this.overlays.tellOutcome(this.text('tizi_transfer.failed'), '');
    },
  });

  /** `data` is the address of that page. */
  getTiziRequestUrl(): Observable<{ data?: string | null }> {
    return this.api.get('/tizi/request-url.json', { requestUuid: newUuid() });
  }
}
