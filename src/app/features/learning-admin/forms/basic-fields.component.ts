/*
 * Draws the fields that several kinds of records share and binds them to controls made elsewhere.
 * The page that uses it creates the `BasicFields`, puts their controls into its own form and
 * passes the same object in here, so typing changes the page's form directly. The texts come from
 * the page too, as they differ by kind of record.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { UploadLogoComponent } from '@app/shared/files/upload-logo/upload-logo.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { TranslatePipe } from '@ngx-translate/core';
import { BasicFields } from './basics';

/**
 * All six keys are required, so a page that forgets one does not compile.
 */
export type BasicTexts = Record<
  'cover' | 'coverButton' | 'title' | 'titleHint' | 'about' | 'aboutHint',
  TextKey
>;

/** Cover, title and description. What stands inside comes between the last two. */
@Component({
  selector: 'trelva-basic-fields',
  imports: [FormSimpleInputComponent, FormSimpleTextAreaComponent, TranslatePipe, UploadLogoComponent],
  template: `
    @let controls = fields().controls;
    <div role="group" aria-labelledby="cover-label">
      <span id="cover-label" class="field-label">{{ texts().cover | translate }}</span>
      <trelva-upload-logo
        size="large"
        isEnterpriseBackgroundColor
        recommendationText="recommended_jpeg_format"
        [buttonText]="texts().coverButton"
        [logoForm]="controls.logo"
      />
    </div>
    <trelva-form-simple-input
      showAsterisk
      [labelText]="texts().title"
      [placeholder]="texts().titleHint"
      [inputField]="controls.title"
      [textLimit]="titleLimit"
      [errorTexts]="{ required: 'field_required', maxlength: 'text_limit_error' }"
    />
    <ng-content />
    <trelva-form-simple-text-area
      isResizable
      [labelText]="texts().about"
      [placeholder]="texts().aboutHint"
      [inputField]="controls.description"
    />
  `,
  styles: ':host { display: grid; grid-template-columns: minmax(0, 1fr); gap: inherit; }',
  host: { class: 'wide' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BasicFieldsComponent {
  /**
   * Required inputs can be read once they are bound, not in the constructor.
   */
  readonly fields = input.required<BasicFields>();
  /**
   * Holds text keys, not finished texts. The cover's label is translated in this template, the
   * others go to the child components as keys.
   */
  readonly texts = input.required<BasicTexts>();

  /**
   * The validator of the title in `BasicFields` uses the same constant, so the limit shown and the
   * `maxlength` error agree.
   */
  protected readonly titleLimit = APP_CONSTANTS.postTitleMaxLength;
}
