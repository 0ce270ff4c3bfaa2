/*
 * Lets the user describe one parameter: its name, its description, and either free text or a list
 * of options. The form starts from a copy of the given parameter's values, so cancelling leaves
 * the original as it was. Submitting validates the form, trims the name, refuses one that is
 * already taken, and closes with a new object. The caller has to put that object into its list.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import {
  AbstractControl,
  FormArray,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  ValidatorFn,
  Validators,
} from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatInputModule } from '@angular/material/input';
import { MatRadioModule } from '@angular/material/radio';
import { RoleplayChatbotParameterDTO } from '@app/api/model/roleplay-chatbot-parameter';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { FieldHelpComponent } from '@app/shared/forms/field/field-help.component';
import { formControl } from '@app/shared/forms/field/form-control';
import { SubmittedForm } from '@app/shared/forms/field/shown-errors';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The names must be lower-cased by the caller, as the dialog lower-cases just the typed one before
 * it compares them. The edited parameter's own name must be left out, or it couldn't be saved
 * unchanged.
 */
export interface ScenarioOptionDialogData {
  /** The one to edit; without it, one is added. */
  parameter?: RoleplayChatbotParameterDTO;
  /** The names of the other parameters, in lower case. */
  existInParameters: string[];
}

const NAME_LIMIT = 30;
const DESCRIPTION_LIMIT = 150;

/**
 * Validators.required would accept "   ". This reports it under the same key, so the same error
 * text serves both.
 */
const hasMoreThanBlanks: ValidatorFn = ({ value }) => (value.trim() ? null : { required: true });

/**
 * Called without an argument it makes a blank row, which is invalid until both fields are filled.
 */
const createOptionRow = ({ name = '', value = '' } = {}) =>
  new FormGroup({
    name: formControl(name, Validators.required),
    value: formControl(value, Validators.required),
  });

type OptionRow = ReturnType<typeof createOptionRow>;

/** Adds or edits one parameter of a scenario. Closes with it, or with the wish to delete it. */
@Component({
  selector: 'trelva-chatbot-scenario-option-dialog',
  imports: [
    DialogTitleComponent,
    FieldHelpComponent,
    FormControlErrorComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    KeepFocusDirective,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatIconButton,
    MatInputModule,
    MatRadioModule,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './chatbot-scenario-option-dialog.component.html',
  styleUrl: './chatbot-scenario-option-dialog.component.scss',
  providers: [{ provide: SubmittedForm, useExisting: ChatbotScenarioOptionDialogComponent }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatbotScenarioOptionDialogComponent
  extends BaseDialog<ScenarioOptionDialogData, RoleplayChatbotParameterDTO | 'DELETE'>
  implements SubmittedForm
{
  static override readonly config: DialogConfig = { size: 'medium' };

  private readonly notices = inject(SnackBarNotificationService);

  /**
   * Also read from outside through the SubmittedForm provider, which points to this very
   * component. Nothing sets it back, so after a first failed try incomplete rows added later are
   * marked at once.
   */
  readonly isSubmitted = signal(false);

  protected readonly limits = { name: NAME_LIMIT, description: DESCRIPTION_LIMIT };
  protected readonly errors = {
    required: 'field_required',
    maxlength: 'text_limit_error',
    pattern: 'only_letters_numbers_dashed_are_allowed',
  };
  /** The empty fields of a row are marked together. */
  protected readonly rowErrorState = {
    // Looks at the whole row, which becomes dirty when either field is edited. Typing just a name
    // thus marks the empty value too, while a fresh row stays unmarked until the form is
    // submitted.
    isErrorState: (field: AbstractControl | null) =>
      !!field?.invalid && this.isIncomplete(field.parent as OptionRow),
  };

  /**
   * Must stand above the form, whose initialiser reads it. A new parameter starts as free text
   * without options.
   */
  private readonly edited: RoleplayChatbotParameterDTO = this.data.parameter ?? {
    name: '',
    inputType: 'FREE_TEXT',
    options: [],
  };
  /**
   * Free text allows no choice of response mode, so that control starts disabled. A disabled
   * control is missing from the group's value, which is why submitting uses the raw value.
   */
  protected readonly form = new FormGroup({
    name: formControl(
      this.edited.name,
      hasMoreThanBlanks,
      Validators.maxLength(NAME_LIMIT),
      Validators.pattern(/^[a-zA-Z0-9 -]+$/),
    ),
    description: formControl(this.edited.description ?? '', Validators.maxLength(DESCRIPTION_LIMIT)),
    inputType: formControl(this.edited.inputType),
    responseMode: new FormControl(
      { value: this.edited.responseMode ?? 'USER', disabled: this.edited.inputType === 'FREE_TEXT' },
      { nonNullable: true },
    ),
    options: new FormArray(this.edited.options.map(createOptionRow)),
  });

  /**
   * Drops the options on any change of type, so going to free text and back doesn't restore them.
   * An enumeration begins with one blank row, which blocks submitting until it is filled or
   * removed.
   */
  protected changeInputType(): void {
    const { inputType, responseMode, options } = this.form.controls;
    options.clear();
    if (inputType.value === 'ENUMERATION') {
      this.addOption();
      responseMode.enable();
    } else {
      // Sets value and state in one go, so a mode chosen for an enumeration doesn't linger behind
      // the disabled control.
      responseMode.reset({ value: 'USER', disabled: true });
    }
  }

  protected addOption(): void {
    this.form.controls.options.push(createOptionRow());
  }

  protected deleteOption(index: number): void {
    this.form.controls.options.removeAt(index);
  }

  /**
   * A row counts as incomplete once it was edited or the form submitted, so new rows don't greet
   * the user with errors.
   */
  protected isIncomplete(row: OptionRow): boolean {
    return row.invalid && (row.dirty || this.isSubmitted());
  }

  /**
   * The flag is set before the check, so that a refused try shows what is missing. Trimming after
   * the check can't make the name invalid: it only gets shorter, and a blank one was already
   * refused. " Topic " is then compared as "topic", and a clash leaves the dialog open with a
   * notice.
   */
  protected onSubmit(): void {
    this.isSubmitted.set(true);
    if (this.form.invalid) {
      return;
    }
    const { name } = this.form.controls;
    name.setValue(name.value.trim());
    if (this.data.existInParameters.includes(name.value.toLowerCase())) {
      this.notices.error('duplicate_option_name_detected');
    } else {
      // The replacement stage has no field in the form, so it is carried over from the edited
      // parameter. A new one gets "PROMPT".
      this.close({ ...this.form.getRawValue(), replacementStage: this.edited.replacementStage ?? 'PROMPT' });
    }
  }
}
