import { computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { MediaApiService } from '@app/api/media/media-api.service';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { contentCreation } from '@app/core/rest/content-creation';
import { selectEnterpriseLogo } from '@app/core/store';
import { errorCodeOf } from '@app/core/util/error-code';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { notSaved } from '@app/shared/forms/not-saved';
import { StepEditorType } from '../library/content-link';
import { buildContentForm } from './content-form';
import { EditedContent, EditorStep } from './editor-step';

function isReady(step: EditorStep): boolean {
  step.check?.();
  return step.form.valid;
}

/**
 * The content that the editor's page works on, and its way through the steps. Each step saves what it holds.
 * Make it where `inject()` works.
 */
export class ContentEditorService {
  private readonly quizzesApi = inject(QuizManagementApiService);
  private readonly mediaApi = inject(MediaApiService);
  private readonly creation = contentCreation();
  private readonly notices = inject(SnackBarNotificationService);
  private readonly translate = inject(TranslateService);
  private readonly companyLogo = inject(Store).selectSignal(selectEnterpriseLogo)();
  private readonly opened = inject(ActivatedRoute).snapshot.data as {
    type: StepEditorType;
    details?: AppPublicDTO;
  };

  readonly type = this.opened.type;
  readonly isCreation = !this.opened.details;
  readonly form = buildContentForm(this.type, this.companyLogo);

  private readonly stored = signal(this.contentToEdit());
  private readonly index = signal(0);
  private readonly saving = signal(false);
  private readonly step = computed(() => this.form.steps[this.index()] ?? this.form.steps[0]);
  private readonly isStepValid = controlSignal(
    () => this.step().form,
    ({ valid }) => valid,
  );

  readonly contentDetails = this.stored.asReadonly();
  readonly stepIndex = this.index.asReadonly();
  readonly isLoading = this.saving.asReadonly();
  readonly canSave = computed(() => !!this.isStepValid() && !this.saving());

  constructor() {
    this.fill();
  }

  /** Saves the step and opens the next. Answers whether the content is complete with that. */
  async save(left: AbortSignal): Promise<boolean> {
    const step = this.step();
    if (this.saving() || !isReady(step)) {
      return false;
    }
    this.saving.set(true);
    try {
      // Uploads what is new. What others save meanwhile counts, too.
      await firstValueFrom(step.body(this.stored(), this.mediaApi));
      const stored = await this.loadAgain();
      // Also the steps before: this one may speak of what a colleague has added there.
      this.form.steps.slice(0, this.index() + 1).forEach(one => one.fill(stored));
      if (!isReady(step)) {
        return false;
      }
      const body = await firstValueFrom(step.body(stored, this.mediaApi));
      left.throwIfAborted();
      const saving = stored.appId
        ? this.quizzesApi.updateGameUsingPOST(stored.appId, body)
        : this.creation.save(body);
      const saved = await firstValueFrom(saving).catch(step.fail);
      if (step === this.form.steps.at(-1)) {
        this.form.all.markAsPristine();
        this.notices.success(
          this.stored().appId ? 'content_successfully_edited' : 'content_successfully_created',
        );
        return true;
      }
      // It is stored: whoever leaves now loses nothing.
      step.form.markAsPristine();
      this.stored.set(saved);
      this.index.update(index => index + 1);
      this.fill();
    } catch (failure) {
      if (!left.aborted) {
        this.showFailure(failure);
      }
    } finally {
      this.saving.set(false);
    }
    return false;
  }

  /** A chatbot that was left after its first step still begins with the usual text. */
  private contentToEdit(): EditedContent {
    const feedbackMessage: string = this.translate.instant('feedback_default_text');
    const { type: contentType, companyLogo: logo } = this;
    return { roleplayChatbotDTO: { feedbackMessage }, ...(this.opened.details ?? { contentType, logo }) };
  }

  /** A step is sent whole, so it is saved on top of what a colleague has changed meanwhile. */
  private async loadAgain(): Promise<EditedContent> {
    const { appId } = this.stored();
    return appId ? firstValueFrom(this.quizzesApi.getGameUsingGET(appId)) : this.stored();
  }

  /** There is no way back to the steps before. */
  private fill(): void {
    this.form.steps.slice(this.index()).forEach(step => step.fill(this.stored()));
  }

  private showFailure(failure: unknown): void {
    if (errorCodeOf(failure) === 'LEARNING_CONTENT_EXTERNAL_ID_ALREADY_EXISTS' && this.index() === 0) {
      this.form.detail.controls.externalId.setErrors({ duplicate: true });
    } else {
      this.notices.failure(failure, notSaved);
    }
  }
}
