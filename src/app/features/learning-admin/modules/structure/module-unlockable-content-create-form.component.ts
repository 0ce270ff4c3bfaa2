/*
 * Loads a content's unlock condition into a form, and saves, changes or removes it. ngOnInit()
 * fills the form; the signals derived from it decide which contents the search offers, which
 * errors show and whether submitting is possible. onSubmit() passes send() to the row action
 * service and has the contents load again afterwards, whether saving worked or not. A save isn't
 * tied to the component's life, so each step after it first checks whether the component still
 * exists.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { AbstractControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatInput } from '@angular/material/input';
import { MatSelectModule } from '@angular/material/select';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { UnlockConditionDTO } from '@app/api/model/unlock-condition-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FieldNotesComponent } from '@app/shared/forms/field/field-notes.component';
import { shownErrors } from '@app/shared/forms/field/shown-errors';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Observable, finalize } from 'rxjs';
import { codedTitle } from '../../status/batch-status';
import { StatusTagComponent } from '../../status/status-tag.component';
import { RefreshContentsService } from './refresh-contents.service';
import { ConditionKind, KeyContent, UnlockConditionForm, toConditionValue } from './unlock-condition-form';

const KINDS: { value: ConditionKind; text: TextKey }[] = [
  { value: 'NO_CONDITION', text: 'no_condition' },
  { value: 'COMPLETED_PROGRESS', text: 'upon_completing_content' },
  { value: 'TEST_PASSED', text: 'upon_passing_test' },
  { value: 'COMPLETED_POINTS', text: 'upon_scoring_min_points_in_content' },
];
/**
 * The keys are the error keys that the minPoints validator in unlock-condition-form.ts can give; a
 * new rule there needs a text here.
 */
const POINT_ERRORS = {
  required: 'field_required',
  min: 'INVALID_VALUE',
  overTotalPoint: 'min_points_cannot_greater_than_total_points',
};

/** Sets, changes or removes what a learner must do before a content opens. */
@Component({
  selector: 'trelva-module-unlockable-content-create-form',
  imports: [
    FieldNotesComponent,
    MatButton,
    MatInput,
    MatSelectModule,
    ReactiveFormsModule,
    SingleChoiceComponent,
    StatusTagComponent,
    TranslatePipe,
  ],
  templateUrl: './module-unlockable-content-create-form.component.html',
  styles: `
    form {
      display: grid;
      grid-template-columns: minmax(0, 560px);
      gap: 16px;
    }

    .details {
      margin-block-start: -12px;
    }

    footer {
      display: flex;
      justify-content: flex-end;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleUnlockableContentCreateFormComponent implements OnInit {
  private readonly learningApi = inject(LearningApiService);
  private readonly quizzesApi = inject(QuizManagementApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly refresh = inject(RefreshContentsService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The parent makes the form, but ngOnInit() overwrites what it holds.
   */
  readonly form = input.required<UnlockConditionForm>();
  readonly unlockableContentId = input.required<number>();
  readonly moduleId = input.required<number>();
  readonly sectionId = input<number>();
  readonly canBeLocked = input(true);
  readonly unlockCondition = input<UnlockConditionDTO>();

  readonly closeDropdown = output();
  readonly refreshContent = output();

  protected readonly kinds = KINDS;
  protected readonly isSaving = signal(false);
  /**
   * The raw value also holds the kind while that field is disabled; `value` would leave it out.
   */
  private readonly state = controlSignal(this.form, form => ({ ...form.getRawValue(), isValid: form.valid }));
  protected readonly kind = computed(() => this.state()?.conditions);
  /**
   * Undefined while no content is chosen, or when the chosen one has no known total.
   */
  protected readonly totalPoints = computed(() => this.state()?.content?.availableTotalPoints);
  protected readonly pointErrors = shownErrors(
    () => this.form().controls.minPoints,
    () => POINT_ERRORS,
  );
  /**
   * "NO_CONDITION" can be submitted only where a saved condition exists, since it then means
   * removal. With nothing saved there would be nothing to remove.
   */
  protected readonly canSubmit = computed(
    () =>
      !!this.state()?.isValid &&
      this.canBeLocked() &&
      (this.kind() !== 'NO_CONDITION' || !!this.unlockCondition()),
  );
  /**
   * Errors show once the value was changed; Material's own matcher would wait for a touched field
   * or a submitted form.
   */
  protected readonly onceEdited = {
    isErrorState: (control: AbstractControl | null) => !!control?.invalid && control.dirty,
  };
  protected readonly nameOf = ({ externalId, title }: KeyContent) => codedTitle(externalId, title);
  /** Each kind of condition has other contents that can serve for it. */
  protected readonly search = computed(() => {
    // Read outside the returned function, so that a change of kind, module or section yields a new
    // search function.
    const scope = {
      type: this.kind(),
      moduleId: this.moduleId(),
      sectionId: this.sectionId(),
      quizId: this.unlockableContentId(),
    };
    // Only the first page is asked for; a content beyond it is found by typing a narrower text.
    return (text: string): Observable<KeyContent[]> =>
      this.learningApi.named.searchSimpleLearningContentsUsingGET({
        ...scope,
        filter: text,
        page: 0,
        pageSize: APP_CONSTANTS.pageSize,
      });
  });

  ngOnInit(): void {
    const [form, condition] = [this.form(), this.unlockCondition()];
    // Must come before the reset: enabling or disabling emits a value change, upon which the form
    // empties content and minPoints. The other way round, the loaded condition would lose both.
    form.controls.conditions[this.canBeLocked() ? 'enable' : 'disable']();
    // Without a saved condition the fields return to their defaults.
    form.reset(condition && toConditionValue(condition));
  }

  protected onSubmit(): void {
    if (!this.canSubmit() || this.isSaving()) {
      return;
    }
    this.isSaving.set(true);
    this.rowActions
      .run({
        once: `save unlock condition of content ${this.unlockableContentId()}`,
        request: () => this.send(),
        success: 'content_successfully_updated',
      })
      .pipe(
        finalize(() => {
          // Runs on success and on failure alike, so the form can't stay blocked.
          this.isSaving.set(false);
          // Also after a failure: perhaps only the answer was lost.
          this.reloadContents();
        }),
      )
      .subscribe(() => !this.destroyRef.destroyed && this.closeDropdown.emit());
  }

  private reloadContents(): void {
    if (this.destroyRef.destroyed) {
      // The panel was closed meanwhile.
      this.refresh.refreshContents();
    } else {
      // An output throws when it emits after its component was destroyed, hence the two ways. On
      // success closeDropdown has already been emitted by now, so the parent may have removed the
      // panel.
      this.refreshContent.emit();
    }
  }

  private send(): Observable<unknown> {
    const { conditions: type, content, minPoints } = this.form().getRawValue();
    const [appId, id] = [this.unlockableContentId(), this.unlockCondition()?.id ?? null];
    // The validators require a content for each real condition, so the second test mainly narrows
    // the type.
    if (type === 'NO_CONDITION' || !content) {
      // EMPTY sends no request; canSubmit() already refuses when no condition is saved.
      return id === null ? EMPTY : this.quizzesApi.deleteUnlockConditionUsingDELETE(appId, id);
    }
    // One call serves both cases: id is null for a new condition and the saved id for a change.
    const condition = { id, type, learningContentId: content.appId, minPoints, moduleId: this.moduleId() };
    return this.quizzesApi.createUnlockConditionUsingPOST(appId, condition);
  }
}
