/*
 * Edits the launch details of an external tool and saves them as part of its game. toValue
 * flattens the incoming tool into the flat shape of the form, and ngOnInit opens the form with it
 * through EditedForm. On submit the game is read again and handed to takeOver, and only then are
 * the form's values split back into launchUrl and ltiQuizDetail for the update. The step moves on
 * by itself only when the save run reports success; otherwise wizardProgress just passes on what
 * the buttons emit.
 */
import { ChangeDetectionStrategy, Component, OnInit, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { EditedForm } from '@app/shared/forms/record/edited-form';
import { URL_ERRORS, urlSchemeValidator } from '@app/shared/forms/url-scheme-validator';
import { TranslatePipe } from '@ngx-translate/core';
import { QuizManagementApiService } from '@app/core/rest/quiz-management-api.service';
import { GamesEditButtonsComponent } from '../wizard/games-edit-buttons.component';
import { Saving } from '../wizard/saving';

/**
 * Controls start as '' and, being non-nullable, go back to '' rather than null on a reset. Extra
 * validators run beside the required check, as the URL scheme check does for launchUrl.
 */
const required = (...others: ValidatorFn[]) =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, ...others] });

type Tool = Pick<AppPublicDTO, 'launchUrl' | 'ltiQuizDetail'>;

const toValue = ({ launchUrl, ltiQuizDetail }: Tool) => {
  // A tool without LTI details still gives a usable object: its launchUrl is kept and the other
  // three values are undefined.
  const { ltiName, consumerKey, sharedSecret } = ltiQuizDetail ?? {};
  return { launchUrl, ltiName, consumerKey, sharedSecret };
};

/** The content step of an external tool: how the platform launches it. */
@Component({
  selector: 'trelva-games-edit-content-lti',
  imports: [FormSimpleInputComponent, GamesEditButtonsComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    @let fields = form.controls;
    <form [formGroup]="form" (ngSubmit)="submit()">
      <trelva-games-edit-buttons
        [isDraftState]="isDraftState()"
        [isInvalid]="isInvalid()"
        [isSaving]="saving.isRunning()"
        (wizardProgress)="wizardProgress.emit($event)"
      />
      <div class="card">
        <div class="fields" [attr.inert]="saving.isRunning() ? '' : null">
          <h2>{{ 'content' | translate }}</h2>
          <trelva-form-simple-input
            labelText="name"
            showAsterisk
            [errorTexts]="errors"
            [inputField]="fields.ltiName"
          />
          <div class="pair">
            <trelva-form-simple-input
              autocomplete="off"
              labelText="quiz_edit_lti_key"
              showAsterisk
              [errorTexts]="errors"
              [inputField]="fields.consumerKey"
            />
            <!-- The browser would fill in the administrator's own password. -->
            <trelva-form-simple-input
              autocomplete="new-password"
              inputType="password"
              labelText="quiz_edit_lti_secret"
              showAsterisk
              [errorTexts]="errors"
              [inputField]="fields.sharedSecret"
            />
          </div>
          <trelva-form-simple-input
            inputMode="url"
            labelText="quiz_edit_lti_url"
            placeholder="https://..."
            showAsterisk
            [errorTexts]="errors"
            [inputField]="fields.launchUrl"
          />
        </div>
      </div>
    </form>
  `,
  styleUrl: '../step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GamesEditContentLtiComponent implements OnInit {
  private readonly api = inject(QuizManagementApiService);

  readonly quizId = input.required<number>();
  readonly ltiForm = input.required<Tool>();
  readonly isDraftState = input(true);

  readonly wizardProgress = output<boolean>();

  protected readonly saving = new Saving();
  protected readonly errors = URL_ERRORS;
  readonly form = new FormGroup({
    ltiName: required(),
    consumerKey: required(),
    sharedSecret: required(),
    launchUrl: required(urlSchemeValidator),
  });
  protected readonly isInvalid = controlSignal(
    () => this.form,
    ({ invalid }) => invalid,
  );

  /**
   * Has to stay below form, because class fields are initialised in the order they are written.
   */
  private readonly edited = new EditedForm(this.form);

  ngOnInit(): void {
    // Required inputs can't be read during construction, so the form is filled here.
    this.edited.open(toValue(this.ltiForm()));
    if (!this.isDraftState()) {
      // A disabled Angular form counts as neither valid nor invalid, so isInvalid is false and
      // submit stops at its check of form.valid.
      this.form.disable();
    }
  }

  protected async submit(): Promise<void> {
    const save = async (left: AbortSignal) => {
      const stored = await this.api.getGameUsingGET(this.quizId(), true);
      // An abort during the read ends the run here, before the form is touched or anything is
      // sent.
      left.throwIfAborted();
      this.edited.takeOver(toValue(stored));
      // Read after takeOver, so the update carries what that call left in the form. Every control
      // except launchUrl lands in ltiQuizDetail, so a control added to the form would be sent
      // there too.
      const { launchUrl, ...ltiQuizDetail } = this.form.getRawValue();
      await this.api.updateGameUsingPOST(this.quizId(), { launchUrl, ltiQuizDetail }).catch(this.edited.fail);
      this.edited.settle();
    };
    if (this.form.valid && (await this.saving.run(save))) {
      this.wizardProgress.emit(true);
    }
  }
}
