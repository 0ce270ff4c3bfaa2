/*
 * Shows a text area for a free answer to a survey question and writes into a control that the
 * parent owns. The character limit feeds the label and the text area, while the error state comes
 * from the control's own validation.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-news-survey-free-text',
  imports: [FormSimpleTextAreaComponent, TranslatePipe],
  template: `
    <trelva-form-simple-text-area
      placeholder="type_answer_here"
      rows="4"
      [inputField]="answer()"
      [isInvalid]="!!isTooLong()"
      [isResizable]="isResizable()"
      [labelText]="'answer_character_limit' | translate: { characterLimit: characterLimit() }"
      [textLimit]="characterLimit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveyFreeTextComponent {
  readonly answer = input.required<FormControl<string>>();
  readonly isResizable = input(true);
  readonly characterLimit = input.required<number>();

  /**
   * Depends on a maxlength validator on the control itself; characterLimit isn't read here, so
   * both need the same number.
   */
  protected readonly isTooLong = controlSignal(this.answer, answer => answer.hasError('maxlength'));
}
