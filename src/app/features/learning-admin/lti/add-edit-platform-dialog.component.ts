/*
 * Collects the details of an outside platform in a dialog and validates them. Each field has its
 * own validators, and one validator on the whole group covers the rule that joins the two keys. A
 * submit sets a flag that makes errors visible in fields the user has not edited yet. The
 * component provides itself as SubmittedForm, so the fields inside the dialog can inject that
 * token and read the same flag.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import {
  AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  ValidatorFn,
  Validators,
} from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SubmittedForm } from '@app/shared/forms/field/shown-errors';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { URL_ERRORS, urlSchemeValidator } from '@app/shared/forms/url-scheme-validator';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Belongs on the group, since it reads two controls. An empty string counts as missing: a jwksUrl
 * of '' with a publicKey of 'key' passes, two empty values fail. The error then sits on the group,
 * while both controls can be valid by themselves.
 */
const oneKeyRequired: ValidatorFn = ({ value }) =>
  value.jwksUrl || value.publicKey ? null : { jwksUrlOrPublicKeyRequired: true };

/** What has to be known of an outside platform. */
@Component({
  selector: 'trelva-add-edit-platform-dialog',
  imports: [
    DialogTitleComponent,
    FormControlErrorComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './add-edit-platform-dialog.component.html',
  styles: `
    .fields {
      display: grid;
      gap: 20px;
    }

    .keys {
      margin-block-start: 8px;
      padding: 16px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 8px;
    }
  `,
  providers: [{ provide: SubmittedForm, useExisting: AddEditPlatformDialogComponent }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddEditPlatformDialogComponent extends BaseDialog implements SubmittedForm {
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  /**
   * False until the first submit, and not reset afterwards, so that errors stay visible while the
   * user corrects the fields.
   */
  readonly isSubmitted = signal(false);

  protected readonly errors = URL_ERRORS;
  /**
   * The deployment id has no validator and may stay empty. Neither key is required by itself; that
   * is left to the group's validator.
   */
  protected readonly form = new FormGroup(
    {
      platformId: new FormControl('', [Validators.required, urlSchemeValidator]),
      clientId: new FormControl('', Validators.required),
      deploymentId: new FormControl(''),
      authenticationUrl: new FormControl('', [Validators.required, urlSchemeValidator]),
      jwksUrl: new FormControl('', urlSchemeValidator),
      publicKey: new FormControl(''),
    },
    oneKeyRequired,
  );
  /** For each of the two keys: whether it is to be marked because both are missing. */
  protected readonly missing = controlSignal(
    () => this.form,
    ({ errors, controls: { jwksUrl, publicKey } }) => {
      // These errors are those of the group alone, not of its controls, so a badly formed address
      // does not count here. If the user types a jwksUrl and clears it again before submitting,
      // only that field is marked; after a submit both are.
      const isMarked = ({ dirty }: AbstractControl) => !!errors && (dirty || this.isSubmitted());
      return { jwksUrl: isMarked(jwksUrl), publicKey: isMarked(publicKey) };
    },
  );

  protected onSubmit(): void {
    // Set before the validity is checked, because an invalid form is the very case in which the
    // errors have to appear.
    this.isSubmitted.set(true);
    if (this.form.valid) {
      // The server has no operation that would take a platform. None of these values is a secret.
      console.debug(this.form.getRawValue());
    }
  }
}
