/*
 * Lists the languages of the Language service by name in a select and keeps the chosen code in a
 * two-way model. The parent binds that model and decides what a new code leads to.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { Language } from '../services/language.service';

/** A field that chooses the code of a language. It switches nothing by itself. */
@Component({
  selector: 'trelva-language-dropdown',
  imports: [MatSelectModule, TranslatePipe],
  template: `
    <mat-form-field>
      <mat-label>{{ 'language' | translate }}</mat-label>
      <mat-select [(value)]="language">
        @for (option of languages; track option.code) {
          <mat-option [lang]="option.code" [value]="option.code">{{ option.name }}</mat-option>
        }
      </mat-select>
    </mat-form-field>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LanguageDropdownComponent {
  protected readonly languages = inject(Language).languages;

  /**
   * Undefined until the parent or the reader sets it; a code that is not in the list leaves the
   * field blank.
   */
  readonly language = model<string>();
}
