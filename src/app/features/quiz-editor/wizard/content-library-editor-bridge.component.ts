/*
 * Joins the details and the bonus settings of a content in one form, and tells its parent when the
 * user submits it valid or goes back. The form is filled from `details` at init. For a save,
 * `newCover` gives the picked file and `detailsOn` the fields, after handing the server's present
 * state to the EditedForm that also stands behind `settle` and `fail`.
 */
import { ChangeDetectionStrategy, Component, OnInit, effect, input, output, untracked } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ContentType } from '@app/api/model/app-public-dto';
import { TextKey } from '@app/core/language/text-key';
import {
  createBonusForm,
  createDetailsForm,
  detailsToSend,
  mergeDetails,
  toDetailsValue,
} from '@app/shared/content-details/content-details';
import { ContentLibraryBonusSettingsComponent } from '@app/shared/content-details/content-library-bonus-settings.component';
import { ContentLibraryCreateFormDetailsComponent } from '@app/shared/content-details/content-library-create-form-details.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { EditedForm } from '@app/shared/forms/record/edited-form';
import { TranslatePipe } from '@ngx-translate/core';
import { Game, GameDetails } from './game-data.service';
import { GamesEditButtonsComponent } from './games-edit-buttons.component';

/**
 * Types without an entry get the template's fallback, 'learning_content_details'.
 */
const HEADINGS: Partial<Record<ContentType, TextKey>> = {
  SBL: 'scenario_based_content_details',
  TASKBASE: 'taskbase_content_details',
};

/** The first step: what every content has. It checks, and leaves the saving to the wizard. */
@Component({
  selector: 'trelva-content-library-editor-bridge',
  imports: [
    ContentLibraryBonusSettingsComponent,
    ContentLibraryCreateFormDetailsComponent,
    GamesEditButtonsComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <form [formGroup]="both" (ngSubmit)="submit()">
      <trelva-games-edit-buttons
        backText="back"
        [isInvalid]="isInvalid()"
        [isSaving]="isSaving()"
        (wizardProgress)="back.emit()"
      />
      <div class="card">
        <div class="fields" [attr.inert]="isSaving() ? '' : null">
          <h2>{{ headings[contentType()] ?? 'learning_content_details' | translate }}</h2>
          <trelva-content-library-create-form-details [form]="form" />
        </div>
        <trelva-content-library-bonus-settings
          class="parted"
          [attr.inert]="isSaving() ? '' : null"
          [bonusForm]="bonusForm"
          [isBonusContentForm]="form.controls.isBonusContent"
        />
      </div>
    </form>
  `,
  styleUrl: '../step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryEditorBridgeComponent implements OnInit {
  readonly contentType = input.required<ContentType>();
  /** Fills the form once; what the server answers later doesn't. */
  readonly details = input.required<Game>();
  readonly externalIdExists = input(false);
  readonly isSaving = input(false);

  readonly save = output();
  readonly back = output();

  protected readonly headings = HEADINGS;
  protected readonly form = createDetailsForm();
  /**
   * Takes a control of `form`, so it has to stay below it; `both` and `edited` build on these two
   * in turn.
   */
  protected readonly bonusForm = createBonusForm(this.form.controls.isBonusContent);
  readonly both = new FormGroup({ detail: this.form, bonus: this.bonusForm });
  private readonly edited = new EditedForm(this.both, mergeDetails);
  readonly fail = this.edited.fail;
  protected readonly isInvalid = controlSignal(
    () => this.both,
    ({ invalid }) => invalid,
  );

  /**
   * Only `externalIdExists` is tracked. The error is set by hand, so the control's next
   * validation, such as on typing, replaces it; until then the whole form is invalid.
   */
  constructor() {
    effect(() => {
      if (this.externalIdExists()) {
        untracked(() => this.form.controls.externalId.setErrors({ duplicate: true }));
      }
    });
  }

  /**
   * Not in the constructor: a required input throws when it is read before the parent has set it.
   */
  ngOnInit(): void {
    this.edited.open(toDetailsValue(this.details()));
  }

  /** What is sent: the user's changes, on top of what the server has by now. */
  detailsOn(stored: Game): GameDetails {
    // Comes first, because the next line reads the values to send from the form.
    this.edited.takeOver(toDetailsValue(stored));
    const { durationInMinutes: _, ...details } = detailsToSend(this.form, this.bonusForm, stored);
    return details;
  }

  newCover(): File | null {
    return this.form.controls.logo.controls.imageFile.value;
  }

  settle(): void {
    this.edited.settle();
  }

  /**
   * `valid` asks for more than the button's `invalid`: while an asynchronous check is pending both
   * are false, and a submit emits nothing.
   */
  protected submit(): void {
    if (this.both.valid) {
      this.save.emit();
    }
  }
}
