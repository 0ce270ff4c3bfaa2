/*
 * Puts the shared password form into a dialog and leaves the form, its status and the saving to
 * `InitialPasswordChange`. That service is provided by the component, so every opened dialog has
 * an instance of its own. The old password goes in on construction, the template shows the state
 * of the service, and a submit closes the dialog once the save has succeeded.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { InitialPasswordChange } from '@app/sign-in/initial-password/initial-password-change';
import { ChangePasswordFormComponent } from '@app/shared/forms/password/change-password-form.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';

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
export class ChangeInitialPasswordDialogComponent extends BaseDialog<{ oldPassword: string }, true> {
  /**
   * Neither Escape, a click beside the dialog nor a navigation closes it, so that the step cannot
   * be passed over by accident.
   */
  static override readonly config: DialogConfig = { disableClose: true, closeOnNavigation: false };

  protected readonly change = inject(InitialPasswordChange);

  constructor() {
    super();
    // The user typed this password a moment ago to sign in, and need not enter it again.
    this.change.useOldPassword(this.data.oldPassword);
  }

  protected async onSubmit(): Promise<void> {
    // After a failed save the dialog stays open for another attempt. The caller goes on to the
    // terms of use only when it receives true.
    if (await this.change.save()) {
      this.close(true);
    }
  }
}
