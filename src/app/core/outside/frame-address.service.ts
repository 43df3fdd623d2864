import { inject, Injectable } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { webAddress } from './web-address';

/** The one place that lets an address from outside into a frame. */
@Injectable({ providedIn: 'root' })
export class FrameAddressService {
  private readonly sanitizer = inject(DomSanitizer);

  /** Null when there is no address, or when it does not lead to a web page. */
  trusted(address: string | null | undefined): SafeResourceUrl | null {
    const page = webAddress(address);
    return page === null ? null : this.sanitizer.bypassSecurityTrustResourceUrl(page);
  }
}
