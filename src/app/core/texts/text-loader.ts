/*
 * Fetches the interface texts for ngx-translate, from the address that the domain service gives
 * and a path with the language filled in.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { Environment } from '../device/environment';
import { DomainService } from '../http/domain.service';
import { notEmpty } from '../http/not-empty';

/** Loads the interface texts of one language. */
@Injectable()
export class TextLoader extends TranslateLoader {
  private readonly http = inject(HttpClient);
  private readonly domain = inject(DomainService);

  getTranslation(language: string): Observable<TranslationObject> {
    // Encoding keeps a slash in the language from adding a path segment, and a "$" from having a
    // meaning in the replacement.
    const path = Environment.TEXTS_PATH.replace('{lang}', encodeURIComponent(language));
    return this.http
      .get<TranslationObject | null>(`${this.domain.getZorb2Address()}${path}`)
      .pipe(notEmpty());
  }
}
