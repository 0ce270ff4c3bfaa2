/*
 * Lets the user edit the company's settings and keeps page, form and store in step with the
 * server. `enterprise` holds the current record, from which `record` fills the form and to which
 * it writes back. A save runs through `page`: it confirms new terms, lets `record` upload and
 * update, then puts the answer into `enterprise` and the store. The user synchronisation runs
 * beside all this and saves nothing.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { MediaApiService } from '@app/api/media/media-api.service';
import { EnterprisePublicProfileDTO } from '@app/api/model/enterprise-public-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { CurrentEnterpriseActions } from '@app/core/store';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { UploadLogoComponent } from '@app/shared/files/upload-logo/upload-logo.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, from, of, switchMap } from 'rxjs';
import {
  createEnterpriseForm,
  newTermsOf,
  toEnterpriseFormValue,
  toEnterpriseProfile,
} from './data/enterprise-form';
import { PREFERENCES } from './data/preferences.data';
import { ColourFieldComponent } from './ui/colour-field.component';
import { PreferenceComponent } from './ui/preference.component';

/** The company's profile, its switches and its terms of use. */
@Component({
  selector: 'trelva-manage-enterprise-page',
  imports: [
    AsyncClickDirective,
    ColourFieldComponent,
    FormControlErrorComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    MatButton,
    PreferenceComponent,
    RouterLink,
    TranslatePipe,
    UploadAttachmentComponent,
    UploadLogoComponent,
  ],
  templateUrl: './manage-enterprise-page.component.html',
  styles: `
    section {
      display: grid;
      gap: 4px;
      padding-block-start: 20px;
      border-block-start: 1px solid var(--mat-sys-outline-variant);

      > button {
        justify-self: start;
      }
    }

    .heading {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 4px 16px;
    }

    h2 {
      margin-block-end: 4px;
      font: var(--mat-sys-title-medium);
    }

    .details a {
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ManageEnterprisePageComponent implements PageWithForm {
  private readonly enterprisesApi = inject(EnterprisesApiService);
  private readonly usersApi = inject(UsersApiService);
  private readonly mediaApi = inject(MediaApiService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  private readonly store = inject(Store);

  /**
   * Starts with what the route has resolved but can be written, so that `saved` can replace it
   * with the server's answer.
   */
  protected readonly enterprise = linkedSignal(routeData<EnterprisePublicProfileDTO>('enterprise'));
  /**
   * The guests' switch is shown only if the company has guest users; its control stays in the form
   * either way. Some entries have no `help`, so the leading `help: undefined` gives every row the
   * same shape, and an entry's own text overrides it.
   */
  protected readonly preferences = computed(() =>
    PREFERENCES.filter(
      ({ name }) => name !== 'allowGuestUserNewsInteraction' || this.enterprise().guestUserEnabled,
    ).map(preference => ({ help: undefined, ...preference })),
  );
  /**
   * Has to stand above `record` and `page`, which take the form while the fields are being
   * initialised.
   */
  protected readonly form = createEnterpriseForm();
  /**
   * The validator that `createEnterpriseForm` sets on the list is `required`, so an invalid list
   * means that a file is missing.
   */
  protected readonly terms = controlSignal(
    () => this.form,
    ({ controls }) => ({
      areRequired: controls.showTermsOfUse.value,
      areMissing: controls.termsOfUseList.invalid,
    }),
  );
  /**
   * On a save the record is read anew and merged with the form. The terms' switch and file are
   * named together so that they are merged as one: if neither was touched, a colleague's newer
   * pair stays, and if the user changed the switch, the file on screen goes with it. Merged
   * singly, the switch could end up on with no file.
   */
  private readonly record = new RecordForm({
    form: this.form,
    record: this.enterprise,
    toValue: profile => (profile ? toEnterpriseFormValue(profile) : {}),
    merge: fields({}, ['showTermsOfUse', 'termsOfUseList']),
    // New files are uploaded here, as part of the save, because the profile needs their ids.
    toBody: value => toEnterpriseProfile(value, this.mediaApi),
    read: ({ enterpriseId }) => this.enterprisesApi.getEnterprisePublicProfileUsingGET(enterpriseId),
    // Testing `name` catches `{}` as well as null; a complete answer costs no second request.
    update: ({ enterpriseId }, profile) =>
      this.enterprisesApi.updateEnterpriseUsingPOST(enterpriseId, profile).pipe(
        // An empty answer would empty the form, and take the company's name from every page.
        switchMap(answer =>
          answer?.name ? of(answer) : this.enterprisesApi.getEnterprisePublicProfileUsingGET(enterpriseId),
        ),
      ),
  });
  protected readonly page = new FormPage({
    form: this.form,
    // Cancelling gives a falsy answer, which `filter` drops. The stream then ends without a value,
    // so nothing is uploaded or sent.
    save: () =>
      from(this.confirmNewTerms()).pipe(
        filter(Boolean),
        switchMap(() => this.record.save()),
      ),
    success: 'enterprise_update_successfully',
    // The signal updates this page, for example who edited last, while the store passes the new
    // name on to the rest of the app.
    saved: enterprise => {
      this.enterprise.set(enterprise);
      this.store.dispatch(CurrentEnterpriseActions.updateEnterpriseDetails({ enterprise }));
    },
  });

  /**
   * `UnsavedChangesGuard` works with pages of the type `PageWithForm`; the answer is left to
   * `page`, which knows the form and its saves.
   */
  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * An arrow function keeps `this` when the template hands it on as a value.
   */
  protected readonly triggerUserSync = () =>
    this.rowActions.run({
      once: 'synchronise users',
      confirm: {
        title: 'enterprise_trigger_user_sync',
        message: 'user_sync_confirmation',
        primaryButtonText: 'confirm',
      },
      // Wrapped in a function so that the import isn't requested before the user has confirmed.
      request: () => this.usersApi.importUsersFromExternalSystemUsingPOST(),
      success: 'user_sync_complete',
      error: 'server_error',
    });

  /** New terms stop everybody in the company until they have accepted them. */
  private async confirmNewTerms(): Promise<boolean | undefined> {
    // Without a new file `!undefined` is true, and the save goes on without a question. With one,
    // the dialog's answer decides. The name comes from the form, so the question already shows a
    // new name that isn't saved yet.
    return (
      !newTermsOf(this.form.getRawValue()) ||
      this.dialogs.open(ConfirmationDialogComponent, {
        data: {
          title: 'welcome_email_confirmation_schedule_title',
          message: 'terms_of_use_confirmation',
          messageParams: { companyName: this.form.controls.name.value },
          primaryButtonText: 'confirm',
        },
      })
    );
  }
}
