/*
 * Edits the options of one question directly in the form array that the parent passes in, so there
 * is nothing to hand back. Adding and removing change the array, the signal derived from it
 * redraws the rows, and a new row gets the keyboard once it is rendered. Single and multiple
 * choice differ only in their texts here.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormArray, FormControl } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { createOption } from '../data/survey-form';
import { injectFocusNewField } from './focus-new-field';

/** The options among which people choose. There is always one. */
@Component({
  selector: 'trelva-surveys-choices-question',
  imports: [
    FormSimpleInputComponent,
    KeepFocusDirective,
    MatButton,
    MatIconButton,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <fieldset trelvaKeepFocus>
      <legend class="field-label">
        {{ (isMultipleChoices() ? 'item_option' : 'answers') | translate }}*
      </legend>
      @for (option of options(); track option) {
        @let name =
          (isMultipleChoices() ? 'option_index' : 'item_4opt_mc_answer') | translate: { index: $index + 1 };
        <div class="option">
          <trelva-form-simple-input
            [errorTexts]="{ required: 'field_required', maxlength: 'text_limit_error' }"
            [inputField]="option"
            [placeholder]="name"
            [textLimit]="maxLength"
          />
          @if (!$first) {
            <button
              matIconButton
              type="button"
              [attr.aria-label]="('delete' | translate) + ': ' + name"
              (click)="remove($index)"
            >
              <trelva-svg-icon icon="close--small" />
            </button>
          }
        </div>
      }
      <button matButton type="button" (click)="add()">
        <trelva-svg-icon icon="add--small" /> {{ 'add_option' | translate }}
      </button>
    </fieldset>
  `,
  styles: `
    @use 'plain';

    fieldset {
      @include plain.fieldset;

      > button {
        margin-inline-start: -8px;
      }
    }

    legend {
      padding: 0;
    }

    .option {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 30px;
      gap: 4px;
      margin-block-end: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SurveysChoicesQuestionComponent {
  /**
   * The helper counts the inputs within this component, so each option may contain just one and no
   * other input may come before them. It calls `inject` and therefore has to run while the
   * component is being created.
   */
  private readonly focusOption = injectFocusNewField('input');

  readonly optionArray = input.required<FormArray<FormControl<string>>>();
  readonly isMultipleChoices = input.required<boolean>();

  protected readonly maxLength = APP_CONSTANTS.surveyOptionMaxLength;
  /**
   * A form array changes its list of controls in place. The copy gives the signal a new reference,
   * without which it would see no difference.
   */
  protected readonly options = controlSignal(this.optionArray, ({ controls }) => [...controls]);

  protected add(): void {
    // Changes made by code don't mark a control as dirty. Doing so before the push lets whoever
    // listens for the new value find it dirty already.
    this.optionArray().markAsDirty();
    this.optionArray().push(createOption());
    // Read after the push: with two options before, the length is 3 and the new field has index 2.
    this.focusOption(this.optionArray().length - 1);
  }

  /**
   * That one option remains is ensured by the template, which gives the first row no button, and
   * not by this method.
   */
  protected remove(index: number): void {
    this.optionArray().markAsDirty();
    this.optionArray().removeAt(index);
  }
}
