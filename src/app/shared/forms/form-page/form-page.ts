import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, computed, inject, signal } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { Observable, defer, finalize } from 'rxjs';
import { controlSignal } from '../field/control-signal';
import {
  FailureText,
  SnackBarNotificationService,
} from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { PendingWork } from '@app/core/events/pending-work';
import { UiText } from '@app/core/language/text-key';
import { Router } from '@angular/router';
import { notSaved } from '../not-saved';
import { addressBefore, injectGoBack } from './go-back';

export interface FormPageOptions<Answer> {
  form: AbstractControl;
  /** Uploads new files first and then sends the record. */
  save: () => Observable<Answer>;
  /** What the notice says afterwards. */
  success?: UiText | ((answer: Answer) => UiText | undefined);
  /** What it says about a failure that belongs to no field. */
  error?: FailureText;
  /** What else there is to do with the answer, before the page is left. */
  saved?: (answer: Answer) => void;
  /**
   * The server's error codes that belong to a field: `{ EMAIL_ALREADY_EXISTS: [email, 'duplicate'] }`.
   * Where it sends none, the answer's status stands in its place.
   */
  fieldErrors?: Record<string, [control: AbstractControl, error: string]>;
  /** Where to go when no other page was shown before. Without it the page stays open. */
  backTo?: string;
  /** The same for the way back alone, on a page that decides by itself where to go after saving. */
  discardTo?: string;
}

/**
 * What every page with a form does: tells which fields are wrong, saves once, brings the server's
 * complaint to its field, and leaves. `<trelva-form-page>` shows it; the route's `UnsavedChangesGuard`
 * asks `isFormDirty()` of the page, which passes the question on.
 */
export class FormPage<Answer> {
  private readonly notices = inject(SnackBarNotificationService);
  private readonly router = inject(Router);
  private readonly work = inject(PendingWork);
  private readonly leave = injectGoBack();
  private readonly cameFrom = addressBefore();
  private readonly submitted = signal(false);
  private readonly saving = signal(false);
  private readonly validity = controlSignal(
    () => this.options.form,
    form => ({ isInvalid: form.invalid, isChanged: form.dirty }),
  );

  readonly isSaving = this.saving.asReadonly();
  readonly isSubmitted = this.submitted.asReadonly();
  readonly isChanged = computed(() => !!this.validity()?.isChanged);
  readonly isInvalid = computed(() => !!this.validity()?.isInvalid);

  /** What is being saved is saved, even when the user has gone elsewhere meanwhile. */
  private isClosed = false;

  constructor(private readonly options: FormPageOptions<Answer>) {
    inject(DestroyRef).onDestroy(() => (this.isClosed = true));
  }

  isFormDirty(): boolean {
    return this.options.form.dirty;
  }

  /** A field shows its errors once it was changed or the form was sent. */
  isFieldInvalid(control: AbstractControl): boolean {
    this.validity();
    return control.invalid && (control.dirty || this.isSubmitted());
  }

  submit(): void {
    const { form, save, success, saved, backTo } = this.options;
    this.submitted.set(true);
    if (form.invalid || this.isSaving()) {
      return;
    }
    this.saving.set(true);
    this.work
      .track('save', defer(save))
      .pipe(finalize(() => this.saving.set(false)))
      .subscribe({
        next: answer => {
          form.markAsPristine();
          this.submitted.set(false);
          const message = typeof success === 'function' ? success(answer) : success;
          if (message) {
            this.notices.success(message);
          }
          saved?.(answer);
          // The user may be on their way out already.
          if (backTo && !this.router.currentNavigation()) {
            this.goBack();
          }
        },
        error: error => this.showError(error),
      });
  }

  /** Empties the form, which then complains of nothing. */
  reset(): void {
    this.submitted.set(false);
    this.options.form.reset();
  }

  goBack(): void {
    if (!this.isClosed) {
      this.leave(this.options.backTo ?? this.options.discardTo ?? '/');
    }
  }

  /** Leaves for another page than the one before, which takes this one's place in the history. */
  leaveFor(address: string): void {
    if (!this.isClosed) {
      void this.router.navigateByUrl(address, { replaceUrl: true });
    }
  }

  /** After a deletion. The page of what is gone is nothing to go back to, and may be the one before. */
  leaveDeleted(itsPage: string): void {
    if (this.cameFrom && this.cameFrom !== itsPage) {
      this.goBack();
    } else {
      this.leaveFor(this.options.backTo ?? '/');
    }
  }

  private showError(error: unknown): void {
    const { fieldErrors = {} } = this.options;
    const field =
      error instanceof HttpErrorResponse &&
      (fieldErrors[error.error?.errorCode] ?? fieldErrors[error.status]);
    if (field) {
      const [control, key] = field;
      control.setErrors({ [key]: true });
      return;
    }
    this.notices.failure(error, this.options.error ?? notSaved);
  }
}
