/*
 * Tests the start, the full reload and the reload by command with made-up steps in place of the
 * real ones, and then the choice of the first language. The steps write their names into the
 * shared `calls`, so a test reads from it what ran and in which order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { throwError } from 'rxjs';
import { startClient } from '../../testing/core';
import { AppLoadErrorState } from './config/app-load-error';
import { InitializerService } from './initializer.service';
import { LocaleStateService } from './texts/locale-state.service';
import { START_UP, StartUp, Step } from './start-up-steps';

describe('InitializerService', () => {
  const calls: string[] = [];
  // The name is written by the function that `load` resolves to, not by `load` itself, so `calls`
  // shows the order of running and not that of loading.
  const named = (name: string, delay = 0): Step => ({
    load: async () => {
      await new Promise((resolve) => setTimeout(resolve, delay));
      return () => calls.push(name);
    },
  });
  const broken: Step = { load: () => Promise.reject(new Error('not there')) };
  // "slow" is ready 5 ms after "quick" but stands before it, and a broken step stands between
  // them: running steps as they load would turn the two round.
  const startUp: StartUp = {
    start: [named('slow', 5), broken, named('quick')],
    reloadFirst: [broken, named('sports', 5)],
    reload: [named('socket'), named('providers')],
    commands: [
      { command: null, ...named('maps') },
      { command: 'RELOAD_IPARAMS', ...named('icParams') },
      { command: 'RELOAD_IMAGES', ...named('images') },
    ],
  };
  let http: HttpTestingController;

  beforeEach(() => {
    // Emptied in place, because the steps hold on to this very array.
    calls.length = 0;
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    http = startClient({ icParams: { defaultLanguage: 'sr' } }, [
      provideTranslateService(),
      { provide: START_UP, useValue: startUp },
    ]);
  });

  it('keeps the order of its lists, whatever loads slowly or not at all', async () => {
    const service = TestBed.inject(InitializerService);
    await service.initializeApp();
    await service.reloadApp();
    expect(calls).toEqual(['slow', 'quick', 'sports', 'socket', 'providers']);
  });

  // A name runs just the step that carries it, null runs the whole list, and a name that no step
  // carries runs nothing.
  it.each([
    ['RELOAD_IMAGES', ['images']],
    [null, ['maps', 'icParams', 'images']],
    ['RELOAD_APP', []],
  ])('reloads on the command %j exactly %j', async (command, expected) => {
    await TestBed.inject(InitializerService).reloadSingle(command);
    expect(calls).toEqual(expected);
  });

  // Without a stored language the default from `icParams` is used, and is stored as well.
  it.each([
    [null, 'sr', 'sr'],
    ['en', 'en', 'en'],
  ])('with the stored language %j starts in %s', async (stored, language, kept) => {
    if (stored) localStorage.setItem('lang', stored);
    await TestBed.inject(InitializerService).initializeApp();
    expect(TestBed.inject(TranslateService).getCurrentLang()).toBe(language);
    expect(TestBed.inject(LocaleStateService).getLocale()).toBe(language);
    expect(localStorage.getItem('lang')).toBe(kept);
    // Takes the requests that are still open out of the fake backend without answering them.
    http.match(() => true);
  });

  it('starts in the default language when the platform has given up the stored one', async () => {
    // The word "undefined" as text, which counts as a stored language and is tried first.
    localStorage.setItem('lang', 'undefined');
    const translate = TestBed.inject(TranslateService);
    const use = translate.use.bind(translate);
    vi.spyOn(translate, 'use').mockImplementation((language) =>
      language === 'undefined' ? throwError(() => new Error('no such texts')) : use(language),
    );
    await TestBed.inject(InitializerService).initializeApp();
    expect(translate.getCurrentLang()).toBe('sr');
    expect(TestBed.inject(LocaleStateService).getLocale()).toBe('sr');
    // Giving up the stored language must not count as a failed start.
    expect(AppLoadErrorState.hasError).toBe(false);
  });
});
