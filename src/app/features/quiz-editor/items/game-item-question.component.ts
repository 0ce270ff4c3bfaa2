/*
 * Edits a question in a form built from the stored item, with a picture and an explanation medium
 * held beside it in signals. `state` condenses the form into what the template, `preview` and
 * `canSave` need, and `sanitizeItem` turns it into an item's fields. When the base class saves,
 * `prepare` uploads the new files and joins the results with those fields. `opened` has the same
 * shape, taken before any edit.
 */
import { ChangeDetectionStrategy, Component, computed, forwardRef, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MediaDTO } from '@app/api/model/media-dto';
import { selectCurrentEnterprise } from '@app/core/store/current-enterprise/current-enterprise.selectors';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SubmittedForm } from '@app/shared/forms/field/shown-errors';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FileUploadFormComponent } from '../media/file-upload-form.component';
import { MediaPreviewComponent } from '../media/media-preview.component';
import { NewItem } from '@app/core/rest/game-rest';
import { Item4OptPhonePreviewComponent } from '../preview/item-4opt-phone-preview.component';
import { GameItem, PICTURE_ENDINGS, PICTURE_TYPES } from './game-item';
import { GameItemFrameComponent } from './game-item-frame.component';
import { GamesExplanationMediaComponent } from './games-explanation-media.component';
import { createQuestionForm, sanitizeItem } from './question-form';

/**
 * The outer keys are the names of form controls, the inner ones the validation errors, and the
 * values the text keys to show.
 */
const ERRORS = {
  points: {
    required: 'item_4opt_points_required',
    min: 'item_4opt_points_min',
    max: 'item_4opt_points_max',
    number: 'item_4opt_points_number',
    pattern: 'item_4opt_points_pattern',
  },
  duration: {
    required: 'item_duration_required',
    min: 'item_duration_min',
    max: 'item_duration_max',
    number: 'item_duration_number',
    pattern: 'item_duration_pattern',
  },
  bonus: {
    required: 'item_4opt_bonus_question_value_required',
    min: 'item_4opt_bonus_question_value_min',
    max: 'item_4opt_bonus_question_value_max',
    number: 'item_4opt_bonus_question_value_number',
    pattern: 'item_4opt_bonus_question_value_pattern',
  },
};

/** The dialog of a question with one right answer, or with several. */
@Component({
  selector: 'trelva-game-item-question',
  imports: [
    FileUploadFormComponent,
    FormControlErrorComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    GameItemFrameComponent,
    GamesExplanationMediaComponent,
    Item4OptPhonePreviewComponent,
    MatCheckbox,
    MediaPreviewComponent,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './game-item-question.component.html',
  styleUrls: ['../step.scss', './game-item-question.component.scss'],
  providers: [{ provide: SubmittedForm, useExisting: forwardRef(() => GameItemQuestionComponent) }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameItemQuestionComponent extends GameItem implements SubmittedForm {
  private readonly enterprise = inject(Store).selectSignal(selectCurrentEnterprise);

  /** What a stored question lacks is said at once: nobody would look for it. */
  readonly isSubmitted = signal(!!this.data.item.itemId);

  protected readonly allowed = PICTURE_ENDINGS;
  protected readonly accept = PICTURE_TYPES;
  protected readonly errors = ERRORS;
  protected readonly isMultiple = this.data.item.itemType === 'ITEM_4OPT_MC';
  /**
   * The number of answers is settled when the dialog opens: 6 with the enterprise's option, 4
   * without it or while no enterprise is known.
   */
  protected readonly form = createQuestionForm(
    this.data.item,
    this.enterprise()?.unlimitedAnswerOptions ? 6 : 4,
  );
  /**
   * Read once, from the stored values. A disabled bonus doesn't count, since Angular never reports
   * a disabled control as invalid.
   */
  protected readonly startsUnfolded = this.form.controls.duration.invalid || this.form.controls.bonus.invalid;
  protected readonly image = signal(this.data.item.image);
  /**
   * A `File` is chosen and still to be uploaded, a `MediaDTO` is on the server; `prepare` tells
   * them apart by `instanceof`.
   */
  protected readonly explanationMedia = signal<MediaDTO | File | null | undefined>(
    this.data.item.explanationMedia,
  );

  /**
   * A new question has no `itemId`, so the lack of a right answer is held back until the answers
   * are edited; a stored one reports it at once.
   */
  protected readonly state = controlSignal(
    () => this.form,
    ({ valid, controls: { answers, bonus } }) => ({
      valid,
      bonusEnabled: bonus.enabled,
      lacksRightAnswer: answers.hasError('noneCorrect') && (answers.dirty || this.isSubmitted()),
      written: sanitizeItem(this.form, this.isMultiple),
    }),
  );
  /**
   * The image comes last so that it wins over the written fields. It is the one on the server; a
   * picture just chosen is still in `mediaTemp`.
   */
  protected readonly preview = computed(() => ({ ...this.state()?.written, image: this.image() }));
  /**
   * A refused file blocks saving even when the form is valid.
   */
  protected readonly canSave = computed(() => !!this.state()?.valid && !this.incorrectMedia());

  /**
   * Needs `form`, `isMultiple` and `image` from above. A missing explanation medium becomes null,
   * as in `prepare`, so that undefined against null doesn't look like an edit.
   */
  protected readonly opened = {
    ...sanitizeItem(this.form, this.isMultiple),
    image: this.image(),
    explanationMedia: this.data.item.explanationMedia ?? null,
  };

  protected enableBonus(isEnabled: boolean): void {
    // Angular leaves a disabled control out of its group's validity, so a bad bonus value can't
    // block saving while the bonus is off.
    this.form.controls.bonus[isEnabled ? 'enable' : 'disable']();
  }

  protected async prepare(): Promise<Partial<NewItem>> {
    const explanation = this.explanationMedia();
    // Both uploads run side by side, and one failure rejects the whole. The picture's upload
    // stores its own result, so it isn't lost when the explanation's fails.
    const [explanationMedia] = await Promise.all([
      explanation instanceof File ? this.rest.uploadMedia(explanation) : (explanation ?? null),
      this.uploadPicture(),
    ]);
    // The image is read after the wait, because `uploadPicture` has replaced it by then.
    return { ...sanitizeItem(this.form, this.isMultiple), image: this.image(), explanationMedia };
  }

  /** A second try doesn't upload it again. */
  private async uploadPicture(): Promise<void> {
    // Remembers which file is being sent. Suppose picture A is under way when the explanation
    // fails and the user picks B: A's late answer no longer matches `mediaTemp`, so B stays there
    // for the next try.
    const file = this.mediaTemp();
    const image = file && (await this.rest.uploadMedia(file));
    // After another upload has failed, the user may have chosen a new picture already.
    if (image && file === this.mediaTemp()) {
      this.image.set(image);
      this.mediaTemp.set(undefined);
    }
  }
}
