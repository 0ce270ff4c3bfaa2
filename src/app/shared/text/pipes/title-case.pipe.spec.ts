/*
 * Runs the pipe under one language per row: English lowers the text and raises each word, the
 * others change only the first letter.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { TitleCasePipe } from './title-case.pipe';

it.each([
  ['en-US', 'login SUCCEEDED', 'Login Succeeded'],
  ['fr', 'mis à jour', 'Mis à jour'],
  ['de-CH', 'zum Team hinzugefügt', 'Zum Team hinzugefügt'],
])('writes a title in %s as that language does', (language, text, title) => {
  // The pipe asks the service for nothing but the current language.
  TestBed.configureTestingModule({
    providers: [TitleCasePipe, { provide: TranslateService, useValue: { getCurrentLang: () => language } }],
  });
  expect(TestBed.inject(TitleCasePipe).transform(text)).toBe(title);
});
