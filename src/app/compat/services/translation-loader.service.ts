import { Injectable, inject } from '@angular/core';
import { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { catchError, firstValueFrom, throwError } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class CustomTranslateStaticFilesLoaderFactory {
  private readonly files = inject(TranslateLoader);

  /** The texts of a language. Rejects with the language's code when there are none, or they can't be had. */
  load({ key }: { key: string }): Promise<TranslationObject> {
    return firstValueFrom(this.files.getTranslation(key).pipe(catchError(() => throwError(() => key))));
  }
}
