import { inject, Injectable } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';

/** The one place that lets an address from outside into a frame. */
@Injectable({ providedIn: 'root' })
export class FrameAddressService {
  private readonly sanitizer = inject(DomSanitizer);

  /** Null when there is no address, or when it does not lead to a web page. */
  trusted(address: string | null | undefined): SafeResourceUrl | null {
    if (!address || !URL.canParse(address, document.baseURI)) return null;
    const { protocol, href } = new URL(address, document.baseURI);
    const isWebPage = protocol === 'https:' || protocol === 'http:';
    return isWebPage ? this.sanitizer.bypassSecurityTrustResourceUrl(href) : null;
  }
}
