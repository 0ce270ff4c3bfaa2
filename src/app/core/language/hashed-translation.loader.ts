/*
 * Finds the address of a language's texts in TRANSLATION_FILES and fetches them with HttpClient
 * when the translation library asks for that language.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { Observable, throwError } from 'rxjs';
import { TRANSLATION_FILES } from './translation-files';

@Injectable()
export class HashedTranslationLoader extends TranslateLoader {
  private readonly http = inject(HttpClient);

  override getTranslation(code: string): Observable<TranslationObject> {
    // The wider type admits codes without a file: "xx" gives undefined here, and the failure then
    // reaches the subscriber through the observable.
    const file = (TRANSLATION_FILES as Record<string, string>)[code];
    return file
      ? this.http.get<TranslationObject>(file)
      : throwError(() => new Error('translation file not found'));
  }
}
