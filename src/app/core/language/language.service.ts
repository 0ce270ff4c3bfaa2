import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Switches the language of all texts, dates and numbers. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly translate = inject(TranslateService);

  changeLanguage(code: string): void {
    this.translate.use(code).subscribe();
  }
}
