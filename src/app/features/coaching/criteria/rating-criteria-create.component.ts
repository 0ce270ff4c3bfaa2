import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, FormRecord, Validators } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { ReviewRatingCriteriaDTO } from '@app/api/model/review-rating-criteria-dto';
import { ReviewRatingCriteriaApiService } from '@app/api/review-rating-criteria/review-rating-criteria-api.service';
import { SUPPORTED_LANGUAGES } from '@app/core/language/languages';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

/** A criterion's title and description in English, and in whichever other languages are ticked. */
@Component({
  selector: 'trelva-rating-criteria-create',
  imports: [
    FormPageComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    MatCheckbox,
    TranslatePipe,
  ],
  templateUrl: './rating-criteria-create.component.html',
  styles: `
    h2 {
      font: var(--mat-sys-title-medium);
    }

    .languages {
      display: flex;
      flex-wrap: wrap;
      gap: 0 24px;
      margin-block-start: 8px;
    }

    section {
      display: grid;
      gap: 16px;
      padding-block-start: 20px;
      border-block-start: 1px solid var(--mat-sys-outline-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingCriteriaCreateComponent implements PageWithForm {
  private readonly api = inject(ReviewRatingCriteriaApiService);

  protected readonly criteria = routeData<ReviewRatingCriteriaDTO | undefined>('criteria')();
  protected readonly otherLanguages = SUPPORTED_LANGUAGES.slice(1);
  protected readonly form = new FormGroup({
    titleTranslations: new FormRecord<FormControl<string | null>>({}),
    descriptionTranslations: new FormRecord<FormControl<string | null>>({}),
  });
  protected readonly selectedLanguages = signal<LanguageFields[]>([]);
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.save(),
    backTo: '/management/rating-criteria',
  });

  constructor() {
    const { titleTranslations = {}, descriptionTranslations = {} } = this.criteria ?? {};
    const descriptions: Record<string, string | undefined> = descriptionTranslations;
    for (const [language, title] of Object.entries(titleTranslations)) {
      this.addFields(language, title, descriptions[language] ?? null);
    }
    if (!this.form.controls.titleTranslations.contains('EN')) {
      this.addFields('EN', '', '');
    }
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  addLanguage(isChecked: boolean, language: string): void {
    if (isChecked) {
      this.form.markAsDirty();
      this.addFields(language, '', '');
    } else {
      Object.values(this.form.controls).forEach(texts => texts.removeControl(language));
      this.selectedLanguages.update(all => all.filter(({ value }) => value !== language));
    }
  }

  private addFields(value: string, titleText: string, descriptionText: string | null): void {
    const title = new FormControl(titleText, Validators.required);
    const description = new FormControl(descriptionText);
    const name = SUPPORTED_LANGUAGES.find(language => language.value === value)?.name ?? value;
    this.form.controls.titleTranslations.addControl(value, title);
    this.form.controls.descriptionTranslations.addControl(value, description);
    this.selectedLanguages.update(all => [...all, { value, name, title, description }]);
  }

  private save(): Observable<unknown> {
    const value = this.form.getRawValue();
    const body = {
      titleTranslations: written(value.titleTranslations),
      descriptionTranslations: written(value.descriptionTranslations),
    };
    const id = this.criteria?.id;
    return id
      ? this.api.updateCriteriaUsingPOST(id, { ...body, id })
      : this.api.createCriteriaUsingPOST(body);
  }
}

interface LanguageFields {
  value: string;
  name: string;
  title: FormControl<string | null>;
  description: FormControl<string | null>;
}

/** Without the texts that the record never had and nobody has typed. */
const written = (texts: Record<string, string | null>) =>
  Object.fromEntries(Object.entries(texts).filter(([, text]) => text !== null));
