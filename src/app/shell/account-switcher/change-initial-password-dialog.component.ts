import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { InitialPasswordChange } from '@app/sign-in/initial-password/initial-password-change';
import { ChangePasswordFormComponent } from '@app/sign-in/password/change-password-form.component';

/** Has an account that was just added replace its initial password; closes with true when it has. */
@Component({
  selector: 'trelva-change-initial-password-dialog',
  imports: [ChangePasswordFormComponent, MatButton, MatDialogModule, ReactiveFormsModule, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'change_password' | translate }}</h2>
    <form [formGroup]="change.form" (ngSubmit)="onSubmit()">
      <mat-dialog-content>
        <p>{{ 'Please change your initial password' | translate }}</p>
        <trelva-change-password-form
          [parentForm]="change.form"
          [passwordStatus]="change.passwordStatus()"
          [isLoading]="change.isLoading()"
        />
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <button
          matButton="filled"
          [disabled]="change.form.invalid || !change.passwordStatus().isValid || change.isLoading()"
        >
          {{ 'change_password' | translate }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
  providers: [InitialPasswordChange],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeInitialPasswordDialogComponent {
  readonly #dialogRef = inject<MatDialogRef<ChangeInitialPasswordDialogComponent, boolean>>(MatDialogRef);
  protected readonly change = inject(InitialPasswordChange);

  constructor() {
    this.change.useOldPassword(inject<{ oldPassword: string }>(MAT_DIALOG_DATA).oldPassword);
  }

  protected async onSubmit(): Promise<void> {
    if (await this.change.save()) {
      this.#dialogRef.close(true);
    }
  }
}
