/*
 * Lays out the fields of a DetailsForm and decides when each is marked as wrong. The parent
 * creates the form, keeps its values and sends them; the validators come with it from
 * createDetailsForm. The duration needs nothing in the class, as its input gets the text for the
 * min error directly: 0 is refused, while an empty field passes because Validators.min ignores it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { UploadLogoComponent } from '@app/shared/files/upload-logo/upload-logo.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import { codeErrors } from '@app/shared/forms/code-errors';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailsForm } from './content-details';

/** Cover, title, description, id and duration of a learning content. */
@Component({
  selector: 'trelva-content-library-create-form-details',
  imports: [
    FormControlErrorComponent,
    FormSimpleInputComponent,
    RichTextEditorComponent,
    TranslatePipe,
    UploadLogoComponent,
  ],
  template: `
    @let fields = form().controls;
    <div role="group" [attr.aria-label]="'content_cover' | translate">
      <span class="field-label">{{ 'content_cover' | translate }}</span>
      <trelva-upload-logo buttonText="add_game_logo" size="large" [logoForm]="fields.logo" />
    </div>
    <trelva-form-simple-input
      labelText="content_title"
      placeholder="content_title_placeholder"
      showAsterisk
      [errorTexts]="{ required: 'field_required' }"
      [inputField]="fields.title"
      [isInvalid]="wrong()?.title"
      [textLimit]="maxTitleLength()"
    />
    <div>
      <trelva-rich-text-editor
        [editorControl]="fields.description"
        [editorPlaceholder]="'about_content_placeholder' | translate"
        [labelText]="('about_content' | translate) + '*'"
        [showBulletList]="false"
        [showError]="wrong()?.description"
        [showNumberList]="false"
      />
      @if (wrong()?.description) {
        <trelva-form-control-error role="alert" [errorMessage]="'field_required' | translate" />
      }
    </div>
    <div class="pair">
      <trelva-form-simple-input
        labelText="content_id"
        placeholder="content_id_placeholder"
        [errorMessage]="idErrors().duplicate"
        [inputField]="fields.externalId"
        [isInvalid]="wrong()?.externalId"
      />
      <trelva-form-simple-input
        inputType="number"
        labelText="duration_minutes"
        placeholder="number_lesser_than_zero_error"
        [errorTexts]="{ min: 'invalid_duration_limit' }"
        [inputField]="fields.durationInMinutes"
      />
    </div>
  `,
  styles: `
    :host,
    .pair {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px 16px;
    }

    .pair {
      grid-template-columns: repeat(auto-fit, minmax(240px, 1fr));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryCreateFormDetailsComponent {
  /** Who hears from the server that the id is taken gives `externalId` the error `duplicate`. */
  readonly form = input.required<DetailsForm>();
  /**
   * Limits only what the input shows. The validator has its own length from createDetailsForm, so
   * a parent that departs from the default must give the same number to both.
   */
  readonly maxTitleLength = input<number>(APP_CONSTANTS.postTitleMaxLength);

  /**
   * Texts by error code; the template takes the one for duplicate.
   */
  protected readonly idErrors = codeErrors('content');
  /**
   * The title is marked here for its length alone; its required error has a text of its own in the
   * template. The description waits until it is dirty: a new form is empty and so invalid, but
   * shows no error before the user has written something and removed it again. The duplicate error
   * is set from outside, and since externalId has no validators, Angular drops it as soon as the
   * id is edited.
   */
  protected readonly wrong = controlSignal(this.form, ({ controls: { title, description, externalId } }) => ({
    title: title.hasError('maxlength'),
    description: description.dirty && description.invalid,
    externalId: externalId.hasError('duplicate'),
  }));
}
