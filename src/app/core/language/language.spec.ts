/*
 * Tests the matching of language codes as plain functions, and LanguageService together with the
 * real loader against a fake server. Each translation file answers with a text that names its own
 * language, so the text shown tells which switch has taken effect. The server's list of requests
 * tells which files were loaded, and in what order.
 */
import { formatNumber } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { FakeServer, Refusal } from '@testing/fake-server';
import { EventBusService } from '../events/event-bus.service';
import { HashedTranslationLoader } from './hashed-translation.loader';
import { LanguageService } from './language.service';
import { getSupportedLanguages, matchSupportedLanguage } from './languages';
import { TRANSLATION_FILES } from './translation-files';

describe('the supported languages', () => {
  // An exact match wins, without regard to case or underscore. Otherwise the part before the
  // hyphen decides: "de-AT" is not in the list, but its "de" finds de-CH, while "ja" finds
  // nothing.
  it.each([
    ['de_CH', 'de-CH'],
    ['de-AT', 'de-CH'],
    ['pt-PT', 'pt-BR'],
    ['es', 'es-419'],
    ['EN-us', 'en-US'],
    ['ja-JP', undefined],
  ])('match %s to %s', (code, match) => {
    expect(matchSupportedLanguage(code)?.code).toBe(match);
  });

  it('match the browser’s first language, and may be changed by who asks for them', () => {
    // Only the first entry counts: "fr-CA" falls back to "fr", and "de" is not looked at.
    vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['fr-CA', 'de']);
    expect(matchSupportedLanguage()?.code).toBe('fr');
    // Takes the last entry from a copy, so the next call still returns all six.
    getSupportedLanguages().pop();
    expect(getSupportedLanguages().map(({ value }) => value)).toEqual(['EN', 'DE', 'FR', 'IT', 'PT', 'ES']);
    vi.restoreAllMocks();
  });
});

describe('LanguageService', () => {
  let server: FakeServer;
  let languages: LanguageService;
  const shown = () => TestBed.inject(TranslateService).instant('hello') as string;

  beforeEach(() => {
    server = new FakeServer();
    for (const [code, file] of Object.entries(TRANSLATION_FILES)) {
      server.on(file, () => ({ hello: `hello ${code}` }));
    }
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        server.provide(),
        provideTranslateService({
          loader: provideTranslateLoader(HashedTranslationLoader),
          fallbackLang: 'en-US',
        }),
      ],
    });
    languages = TestBed.inject(LanguageService);
    vi.spyOn(console, 'error').mockReturnValue(undefined);
    vi.spyOn(console, 'warn').mockReturnValue(undefined);
  });

  afterEach(() => vi.restoreAllMocks());

  it('switches texts, numbers and the page’s language in the order of the choices', async () => {
    // The bus keeps nothing, so this is heard only because the service was created in beforeEach.
    // The choice of de-CH that follows waits until the switch to Italian has ended.
    TestBed.inject(EventBusService).emit({ type: 'LANGUAGE_SET', payload: 'it' });
    languages.changeLanguage('de-CH');
    await vi.waitFor(() => expect(shown()).toBe('hello de-CH'));
    expect(document.documentElement.lang).toBe('de-CH');
    // Works only once the switch has registered the formats of de-CH; formatNumber throws for a
    // locale it has no data for.
    expect(formatNumber(1234.5, 'de-CH')).toBe('1’234.5');

    languages.changeLanguage('en-US');
    await vi.waitFor(() => expect(shown()).toBe('hello en-US'));
    languages.changeLanguage('de-CH');
    await vi.waitFor(() => expect(shown()).toBe('hello de-CH'));
    // Four later switches load just two more files: en-US came first as the fallback language, and
    // texts once loaded are used again.
    expect(server.requests.map(({ url }) => url)).toEqual([
      TRANSLATION_FILES['en-US'],
      TRANSLATION_FILES.it,
      TRANSLATION_FILES['de-CH'],
    ]);
  });

  it('keeps the language after a failed switch, and works on', async () => {
    languages.changeLanguage('it');
    await vi.waitFor(() => expect(shown()).toBe('hello it'));
    server.on(TRANSLATION_FILES.fr, () => {
      throw new Refusal(0);
    });
    languages.changeLanguage('fr');
    // No file exists for this code, so the loader itself fails, without a request. The queue has
    // to survive the failure of "fr" to get here.
    languages.changeLanguage('xx');
    await vi.waitFor(() => expect(console.error).toHaveBeenCalledTimes(2));
    expect([shown(), document.documentElement.lang]).toEqual(['hello it', 'it']);

    // The failed switch did not record "fr" as the current language, so choosing it again is a new
    // attempt and not skipped as a repetition.
    server.heal(TRANSLATION_FILES.fr);
    languages.changeLanguage('fr');
    await vi.waitFor(() => expect(shown()).toBe('hello fr'));
  });
});
