/*
 * Writes the language, title and meta tags of the document. The language follows its signal from
 * construction on; title and tags are written only once updateMetaTags has subscribed, and then
 * again after each navigation or newly loaded set of tags.
 */
import { DOCUMENT, effect, inject, Injectable } from '@angular/core';
import { Meta, Title } from '@angular/platform-browser';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, filter, startWith } from 'rxjs';
import { SeoTags, translateTag } from './seo-text';
import { TranslationsService } from './translations.service';

/** Keeps title, description and language of the page in step with the route and the language. */
@Injectable({ providedIn: 'root' })
export class MetaService {
  private readonly title = inject(Title);
  private readonly meta = inject(Meta);
  private readonly router = inject(Router);
  private readonly translations = inject(TranslationsService);
  private following = false;

  constructor() {
    const { documentElement } = inject(DOCUMENT);
    const { currentLang } = inject(TranslateService);
    effect(() => {
      // "sr_ME" becomes "sr-ME", and "en" stands in while no language is set.
      documentElement.lang = currentLang()?.replace('_', '-') ?? 'en';
    });
  }

  /** Safe to call by every shell: the tags are followed once. */
  updateMetaTags(): void {
    if (this.following) return;
    this.following = true;
    const navigated = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    // combineLatest waits for a value from both sides; the null stands in for a navigation that
    // ended before this subscription.
    combineLatest([this.translations.getSeoTags(), navigated.pipe(startWith(null))]).subscribe(([tags]) => {
      this.show(tags);
    });
  }

  private show(tags: SeoTags): void {
    // "/prematch/top-offer?x=1" becomes "prematch/top-offer", the form in which the tags are
    // keyed.
    const path = (this.router.url.split(/[?#]/)[0] ?? '').slice(1);
    const title = translateTag(tags, path, '.title');
    if (title) this.title.setTitle(title);
    for (const name of ['description', 'keywords']) {
      const content = translateTag(tags, path, `.meta.${name}`);
      if (content) this.meta.updateTag({ name, content });
    }
  }
}
