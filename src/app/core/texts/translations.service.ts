/*
 * Loads sport names, page titles, promo tags and disclaimers, picks the name of the prize game,
 * and holds them all for others to read. Nothing here follows the language by itself: the
 * initialize methods have to be called again after a change. Requests for a language note it
 * before they start and compare it when the answer arrives, so that a late answer can't replace
 * the texts of a language chosen since.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, firstValueFrom, Observable, ReplaySubject, tap } from 'rxjs';
import { AppConfig } from '../config/app-config';
import { ParameterHelper } from '../config/parameter-helper';
import { KeptAnswer } from '../http/kept-answer';
import { notEmpty } from '../http/not-empty';
import { PlatformApi } from '../http/platform-api';
import { prizeGameName } from './prize-game-name';
import { SeoTags } from './seo-text';
import { texts } from './texts';

export interface Sport {
  sportTypeCode: string;
  name: string;
  sortValue: number;
}

type SportMap = Partial<Record<string, Sport>>;
type TextMap = Partial<Record<string, string>>;

/** Translated data that the platform keeps outside the interface texts. */
@Injectable({ providedIn: 'root' })
export class TranslationsService {
  private readonly api = inject(PlatformApi);
  private readonly http = inject(HttpClient);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);

  private readonly sports = signal<SportMap>({});
  private readonly englishSports = signal<SportMap>({});
  /**
   * Two holders, because initializeSports can ask for both lists at the same time.
   */
  private readonly ownNames = new KeptAnswer<Sport[]>({ asksAgain: true });
  private readonly englishNames = new KeptAnswer<Sport[]>({ asksAgain: true });
  private readonly promoTags = signal<TextMap>({});
  private readonly seoTags = new BehaviorSubject<SeoTags>({});
  private readonly prizeGame = new BehaviorSubject<string | null>(null);
  /**
   * Replays its signal, so that who subscribes after the disclaimers have arrived still hears of
   * it.
   */
  private readonly disclaimerReady = new ReplaySubject<void>(1);
  private disclaimers: TextMap = {};

  /** Loads the sport names of the current language. Never fails; false when they could not be loaded. */
  async initializeSports(): Promise<boolean> {
    const language = this.language();
    // The English names serve getSportNameEng in every language. They are asked for while none are
    // held and not awaited, so the result speaks for the current language alone.
    if (language !== 'en' && Object.keys(this.englishSports()).length === 0) void this.loadSports('en');
    return this.loadSports(language);
  }

  async initializeSeoTags(): Promise<boolean> {
    const language = this.language();
    try {
      const tags = await this.load<SeoTags>(language, 'seo');
      // An outdated answer is dropped, yet the method still gives true: that means loaded, not
      // taken over.
      if (language === this.language()) this.seoTags.next(tags);
      return true;
    } catch (error) {
      console.error('The page titles could not be loaded', error);
      return false;
    }
  }

  getSeoTags(): Observable<SeoTags> {
    return this.seoTags.asObservable();
  }

  initializePromoTags(): void {
    if (!ParameterHelper.getParameterValue('ZORB_PREMATCH_PROMO_TAGS')) return;
    const language = this.language();
    this.load<TextMap>(language, 'promo').then(
      (tags) => {
        if (language === this.language()) this.promoTags.set(tags);
      },
      () => undefined, // The tags that are held stay.
    );
  }

  get promoTagMap(): TextMap {
    return this.promoTags();
  }

  initializePrizeGame(): void {
    const names = AppConfig.icParams.nameOfPrizeGame;
    const common = this.text('title.competition_contest');
    // With "sr:Liga prognoza#en:Prediction league", "en" gives "Prediction league", while "mk" has
    // no entry and gets the common title.
    this.prizeGame.next(prizeGameName(names, this.language()) ?? common);
  }

  getPrizeGameObservable(): Observable<string | null> {
    return this.prizeGame.asObservable();
  }

  getSportName(code: string): string {
    return this.sports()[code]?.name || code;
  }

  getSportNameEng(code: string): string {
    // Falls back from the English name to the one in the current language, and from there to the
    // code.
    return this.englishSports()[code]?.name || this.getSportName(code);
  }

  getSportByKey(code: string | null | undefined): Sport | undefined {
    return code ? this.sports()[code] : undefined;
  }

  initDisclaimerTranslations(): void {
    const headers = { 'Content-Type': 'application/json; charset=UTF-8' };
    const address = this.api.address('/getDisclaimerTranslations.json');
    this.http
      .get<TextMap | null>(address, { headers })
      .pipe(notEmpty())
      .subscribe({
        next: (disclaimers) => {
          // Stored before the signal, because who waits for it may read the texts right then.
          this.disclaimers = disclaimers;
          this.disclaimerReady.next();
        },
        error: () => undefined, // The footer then shows the client's own text.
      });
  }

  isDisclaimerTranslationsReady(): Observable<void> {
    return this.disclaimerReady.asObservable();
  }

  getDisclaimerTranslation(language: string): string {
    // The "default" entry serves languages without a text of their own; before loading the result
    // is empty.
    return this.disclaimers[language] || this.disclaimers.default || '';
  }

  private loadSports(language: string): Promise<boolean> {
    const names = this.request<Sport[]>(language, 'sports').pipe(
      tap((loaded) => {
        // If a code occurs twice, the last sport wins.
        const byCode = Object.fromEntries(loaded.map((sport) => [sport.sportTypeCode, sport]));
        if (language === 'en') this.englishSports.set(byCode);
        // Merged, not replaced: a sport that this answer leaves out keeps the name held before.
        // When "en" is current, one answer fills both maps.
        if (language === this.language()) this.sports.update((held) => ({ ...held, ...byCode }));
      }),
    );
    return (language === 'en' ? this.englishNames : this.ownNames).ask(names);
  }

  private load<T>(language: string, what: 'seo' | 'promo'): Promise<T> {
    // Rejects when the request fails and also when it completes without a value, so callers must
    // handle both.
    return firstValueFrom(this.request<T>(language, what));
  }

  private request<T>(language: string, what: string): Observable<T> {
    return this.api.rest.get<T>('/translate/:language/:what', { language, what });
  }

  private language(): string {
    return this.translate.getCurrentLang() ?? 'en';
  }
}
