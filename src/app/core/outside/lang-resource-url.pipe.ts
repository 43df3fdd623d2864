import { inject, Pipe, PipeTransform } from '@angular/core';
import { SafeResourceUrl } from '@angular/platform-browser';
import { TranslateService } from '@ngx-translate/core';
import { FrameAddressService } from './frame-address.service';

/** A configured page as the address of a frame, in the current language, which it follows. */
@Pipe({ name: 'langResourceUrl', pure: false })
export class LangResourceUrlPipe implements PipeTransform {
  private readonly frames = inject(FrameAddressService);
  private readonly translate = inject(TranslateService);
  private address?: string;
  private trusted: SafeResourceUrl | null = null;

  transform(page: string | null | undefined): SafeResourceUrl | null {
    if (!page) return null;
    // As it stands, also after a query: the operator's addresses are written for it.
    const address = `${page}?lang=${this.translate.currentLang() ?? ''}`;
    // A new value, even an equal one, would load the frame again.
    if (address !== this.address) {
      this.address = address;
      this.trusted = this.frames.trusted(address);
    }
    return this.trusted;
  }
}
