import { inject, Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** The address of a configured page for `wz-iframe`, in the current language, which it follows. */
@Pipe({ name: 'langResourceUrl', pure: false })
export class LangResourceUrlPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(page: string | null | undefined): string | null {
    // As it stands, also after a query: the operator's addresses are written for it.
    return page ? `${page}?lang=${this.translate.currentLang() ?? ''}` : null;
  }
}
