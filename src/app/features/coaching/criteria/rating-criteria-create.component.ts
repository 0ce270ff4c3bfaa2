/*
 * Creates a rating criterion or edits one, with a title and description for each language. The
 * route data decides which: a criterion found there fills the form, otherwise the form starts with
 * empty English fields. A language has a control in both form records and an entry in
 * selectedLanguages that holds the same two controls, so adding or removing one must touch all
 * three. On saving, the entries become plain translations; those of an existing criterion are
 * merged with the record read anew, those of a new one are sent to be created.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, FormRecord, Validators } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { ReviewRatingCriteriaDTO } from '@app/api/model/review-rating-criteria-dto';
import { ReviewRatingCriteriaApiService } from '@app/api/review-rating-criteria/review-rating-criteria-api.service';
import { CreateOnce } from '@app/core/rest/create-once';
import { SUPPORTED_LANGUAGES } from '@app/core/language/languages';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { entries, fields } from '@app/shared/forms/record/merge';
import { saveOnTop } from '@app/shared/forms/record/save-on-top';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';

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
  /**
   * The texts as they were on opening, kept apart from the form so that saving can tell what was
   * edited. It reads criteria and must stay below it.
   */
  private readonly opened = toTranslations(this.criteria);
  /**
   * Leaves out the first language, which has to be English, as the constructor sees to 'EN' by
   * itself.
   */
  protected readonly otherLanguages = SUPPORTED_LANGUAGES.slice(1);
  /**
   * Both records are keyed by language code, such as 'DE', and start without controls.
   */
  protected readonly form = new FormGroup({
    titleTranslations: new FormRecord<FormControl<string>>({}),
    descriptionTranslations: new FormRecord<FormControl<string | null>>({}),
  });
  protected readonly selectedLanguages = signal<LanguageFields[]>([]);
  private readonly creation = new CreateOnce({
    send: (texts: Texts) => this.api.createCriteriaUsingPOST(texts),
    find: () => this.api.getCriteriaUsingGET1(),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.save(),
    backTo: '/management/rating-criteria',
  });

  constructor() {
    for (const { language, title, description } of this.opened) {
      this.addFields(language, title, description);
    }
    // Also covers a stored criterion without an English title. addFields doesn't mark the form as
    // dirty, so merely opening the page is no change.
    if (!this.form.controls.titleTranslations.contains('EN')) {
      this.addFields('EN', '', '');
    }
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * Adding or removing a control doesn't make a form dirty by itself, so that is done by hand
   * here.
   */
  addLanguage(isChecked: boolean, language: string): void {
    this.form.markAsDirty();
    if (isChecked) {
      this.addFields(language, '', '');
    } else {
      // A title control left behind would still be required and keep the form invalid for a
      // language no longer shown. Its texts go with it: ticking the language again starts with
      // empty ones.
      Object.values(this.form.controls).forEach(texts => texts.removeControl(language));
      this.selectedLanguages.update(all => all.filter(({ value }) => value !== language));
    }
  }

  /**
   * The description is null for a stored language that has none and '' for one just added. The
   * first is left out on saving, the second is sent as an empty text.
   */
  private addFields(value: string, titleText: string, descriptionText: string | null): void {
    const title = formControl(titleText, Validators.required);
    const description = new FormControl(descriptionText);
    // A stored language that the app doesn't list is shown by its code, so its texts stay in the
    // form.
    const name = SUPPORTED_LANGUAGES.find(language => language.value === value)?.name ?? value;
    this.form.controls.titleTranslations.addControl(value, title);
    this.form.controls.descriptionTranslations.addControl(value, description);
    this.selectedLanguages.update(all => [...all, { value, name, title, description }]);
  }

  private save(): Observable<unknown> {
    const edited = this.selectedLanguages().map(({ value: language, title, description }) => ({
      language,
      title: title.value,
      description: description.value,
    }));
    const id = this.criteria?.id;
    return id
      ? saveOnTop({
          opened: this.opened,
          edited,
          // Reads the record as it is now, giving the merge three versions: opened, edited and
          // current. They are paired by language, not by position, as languages may have been
          // added or removed.
          read: () => this.api.getCriteriaUsingGET(id).pipe(map(toTranslations)),
          merge: entries(({ language }) => language, fields()),
          send: translations => this.api.updateCriteriaUsingPOST(id, { ...toTexts(translations), id }),
        })
      : this.creation.save(toTexts(edited));
  }
}

/**
 * What the template needs for one language. Its controls are the very ones in the form records, so
 * validation and saving see the same text.
 */
interface LanguageFields {
  value: string;
  name: string;
  title: FormControl<string>;
  description: FormControl<string | null>;
}

interface Translation {
  language: string;
  title: string;
  /** None where the record never had one and nobody has typed it. */
  description: string | null;
}

type Texts = ReturnType<typeof toTexts>;

/**
 * The titles decide which languages there are. Titles for DE and EN with a description for EN
 * alone give a DE entry whose description is null; without a criterion the list is empty.
 */
function toTranslations(criteria?: ReviewRatingCriteriaDTO): Translation[] {
  const { titleTranslations = {}, descriptionTranslations = {} } = criteria ?? {};
  // Widened so that any language code can be looked up, with undefined for a missing one.
  const descriptions: Record<string, string | undefined> = descriptionTranslations;
  return Object.entries(titleTranslations).map(([language, title]) => ({
    language,
    title,
    description: descriptions[language] ?? null,
  }));
}

/**
 * The way back from toTranslations. A null description yields no entry at all, while '' is kept,
 * so a description that was cleared is sent as empty.
 */
const toTexts = (translations: readonly Translation[]) => ({
  titleTranslations: Object.fromEntries(translations.map(({ language, title }) => [language, title])),
  descriptionTranslations: Object.fromEntries(
    translations.flatMap(({ language, description }) =>
      description === null ? [] : [[language, description]],
    ),
  ),
});
