/*
 * Collects a spreadsheet and the choices for importing it in one form, and asks the server for a
 * preview of them. `requestPreview` turns the form's raw value into settings and closes the dialog
 * with these and the answer together. When the request fails, the dialog stays open with the form
 * as it was, and the same request can be made again.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatRadioModule } from '@angular/material/radio';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { UserImportPreviewDTO } from '@app/api/model/user-import-preview-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentEnterprise } from '@app/core/store';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { AttachmentItem } from '@app/shared/files/upload-attachment/attachment-item';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, tap } from 'rxjs';
import { DeliveryChoiceComponent } from '../ui/delivery-choice.component';
import { WelcomeMessageHintComponent } from '../ui/welcome-message-hint.component';
import { UserImportSettings, importParameters } from './user-import-settings';

/**
 * The settings travel along because the import sends the file and the choices once more, beside
 * the preview's id.
 */
export interface UserImportUpload {
  preview: UserImportPreviewDTO;
  settings: UserImportSettings;
}

/** Asks for the file and how to import it, and closes with the server's preview. Nothing is changed yet. */
@Component({
  selector: 'trelva-user-import-dialog',
  imports: [
    AsyncClickDirective,
    DeliveryChoiceComponent,
    DialogTitleComponent,
    MatButton,
    MatCheckbox,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatRadioModule,
    ReactiveFormsModule,
    TranslatePipe,
    UploadAttachmentComponent,
    WelcomeMessageHintComponent,
  ],
  templateUrl: './user-import-dialog.component.html',
  styles: `
    trelva-delivery-choice {
      padding-inline-start: 33px;
    }

    mat-radio-button,
    mat-checkbox {
      display: block;
    }

    mat-radio-button + mat-radio-button {
      margin-block-start: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserImportDialogComponent extends BaseDialog<void, UserImportUpload> {
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  private readonly usersApi = inject(UsersApiService);
  private readonly enterprisesApi = inject(EnterprisesApiService);

  protected readonly enterprise = inject(Store).selectSignal(selectCurrentEnterprise);
  /** Welcome messages may have been scheduled since the sign-in. */
  protected readonly latestEnterprise = new LoadedRecord({
    // The store gives only the id here; the profile itself is asked from the server.
    query: () => this.enterprise().enterpriseId,
    load: enterpriseId => this.enterprisesApi.getEnterprisePublicProfileUsingGET(enterpriseId),
  });

  protected readonly methods: DeliveryMethod[] = ['EMAIL', 'SMS'];
  /**
   * The file is the one field that starts out invalid, as `Validators.required` takes an empty
   * list for a missing value. The rest can be sent as it stands.
   */
  protected readonly form = new FormGroup({
    promptPasswordChanged: formControl(true),
    sendWelcomeMessage: formControl(true),
    deliveryMethod: formControl<DeliveryMethod>('EMAIL'),
    synchroniseMode: formControl<UserImportSettings['synchroniseMode']>('FULL'),
    file: formControl<AttachmentItem[]>([], Validators.required),
  });
  protected readonly value = controlSignal(
    () => this.form,
    form => form.getRawValue(),
  );
  protected readonly isBusy = signal(false);

  /**
   * Returns the request instead of subscribing to it, so it runs for whoever subscribes. As an
   * arrow function it keeps its `this` when it is handed on as a value.
   */
  protected readonly requestPreview = () => {
    const { file, sendWelcomeMessage, deliveryMethod, ...rest } = this.form.getRawValue();
    // The upload field holds a list, of which the first entry is sent. The ticked box is not
    // passed on itself: unticked, it leaves `deliveryMethod` undefined, from which
    // `importParameters` makes `sendMail: false`. An SMS chosen before the box was unticked
    // therefore has no effect.
    const settings = {
      ...rest,
      file: file[0] as File,
      deliveryMethod: sendWelcomeMessage ? deliveryMethod : undefined,
    };
    this.isBusy.set(true);
    // `tap` closes the dialog only on an answer, while `finalize` also runs after a failure or an
    // unsubscribe, so that `isBusy` can't stay set.
    return this.usersApi.named.previewUserImportUsingPOST(importParameters(settings)).pipe(
      tap(preview => this.close({ preview, settings })),
      finalize(() => this.isBusy.set(false)),
    );
  };
}
