/*
 * Lets the user pick two audiences and closes with the pair as its result. The data given at
 * opening fills a form of two required controls, and a check on the group rejects a pair that is
 * the same twice. Signals derived from the form drive the error styling, the message and the apply
 * button. Both pickers share one search, which puts an entry for all users before the teams found.
 * Removing a comparison closes with a fixed value and skips the form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AbstractControl, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Observable, catchError, map, of } from 'rxjs';
import { plainText } from '@app/core/language/text-key';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { AudienceSearchService } from '../../filters/audience-search.service';
import { CompareModeData, NO_COMPARISON, TargetAudience } from '../data/engagement';

/**
 * Sits on the group rather than on a control, because it needs both choices at once.
 */
function sameTargetAudienceValidator({ value }: AbstractControl<CompareModeData>) {
  // While either choice is empty there is nothing to compare, and the required validators alone
  // keep the form invalid.
  const { targetAudience1: first, targetAudience2: second } = value;
  // Teams 7 and 8 pass, 7 and 7 fail. The entry for all users has no teamId, so choosing it twice
  // compares undefined with undefined and fails too, while all users against team 7 passes.
  return first && second && first.teamId === second.teamId ? { sameTargetAudience: true } : null;
}

/** Chooses the two audiences of a comparison, or ends it. */
@Component({
  selector: 'trelva-compare-mode-dialog',
  imports: [
    DialogTitleComponent,
    FormControlErrorComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    ReactiveFormsModule,
    SingleChoiceComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="isEditing ? 'edit_comparison' : 'create_comparison'" />
    <form [formGroup]="form" (ngSubmit)="apply()">
      <mat-dialog-content [class.same]="isSame()">
        @for (control of [form.controls.targetAudience1, form.controls.targetAudience2]; track control) {
          <trelva-single-choice
            placeholder="search_and_select_a_target"
            [labelText]="plainText(('target_audience' | translate) + ' ' + ($index + 1))"
            [control]="control"
            [search]="search"
          />
        }
        @if (isSame()) {
          <trelva-form-control-error
            role="alert"
            [errorMessage]="'select_different_options_error_message' | translate"
          />
        }
      </mat-dialog-content>
      <mat-dialog-actions>
        @if (isEditing) {
          <button matButton type="button" class="danger" [mat-dialog-close]="noComparison">
            {{ 'Remove' | translate }}
          </button>
        }
        <button matButton type="button" mat-dialog-close>{{ 'cancel' | translate }}</button>
        <button matButton="filled" [disabled]="isInvalid()">{{ 'apply' | translate }}</button>
      </mat-dialog-actions>
    </form>
  `,
  styles: `
    .same {
      --mat-form-field-outlined-outline-color: var(--mat-sys-error);
      --mat-form-field-outlined-hover-outline-color: var(--mat-sys-error);
      --mat-form-field-outlined-focus-outline-color: var(--mat-sys-error);
    }

    form > mat-dialog-actions > button.danger {
      margin-inline: -12px auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompareModeDialogComponent extends BaseDialog<CompareModeData, CompareModeData> {
  private readonly audiences = inject(AudienceSearchService);
  /**
   * Used in code for the entry for all users, whose name goes into the picker as finished text and
   * not as a key.
   */
  private readonly translate = inject(TranslateService);

  protected readonly plainText = plainText;
  /**
   * Result of the remove button, which closes the dialog without passing through apply(), so an
   * invalid form does not stand in its way.
   */
  protected readonly noComparison = NO_COMPARISON;
  /**
   * Read once from the opening data: clearing the first picker later changes neither the title nor
   * the remove button.
   */
  protected readonly isEditing = !!this.data.targetAudience1;
  /**
   * Starts from the pair handed in, so editing shows the current choice.
   */
  protected readonly form = new FormGroup(
    {
      targetAudience1: new FormControl(this.data.targetAudience1, Validators.required),
      targetAudience2: new FormControl(this.data.targetAudience2, Validators.required),
    },
    sameTargetAudienceValidator,
  );
  /**
   * Holds for an empty choice as well as for an equal pair; either disables the apply button.
   */
  protected readonly isInvalid = controlSignal(
    () => this.form,
    ({ invalid }) => invalid,
  );
  /**
   * Narrower than isInvalid: a picker still empty disables applying but does not bring up the
   * message or the red outlines.
   */
  protected readonly isSame = controlSignal(
    () => this.form,
    form => form.hasError('sameTargetAudience'),
  );

  /** All users are on offer whatever is typed, and whatever becomes of the search. */
  protected readonly search = (text: string): Observable<TargetAudience[]> =>
    this.audiences.teams(['ENGAGEMENT'], text).pipe(
      catchError(() => of([])),
      map(teams => [{ name: this.translate.instant('all_users') as string, icon: 'team--small' }, ...teams]),
    );

  /**
   * Checks the form itself and does not rely on the disabled button, so only a complete pair of
   * different audiences becomes the result.
   */
  protected apply(): void {
    if (this.form.valid) {
      this.close(this.form.getRawValue());
    }
  }
}
