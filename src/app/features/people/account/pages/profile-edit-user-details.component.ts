/*
 * Lets the signed-in user edit the profile that the route has loaded, picture included. The
 * route's user feeds a `RecordForm`, which turns the record into form values and the values into a
 * request body; a `FormPage` runs the save and reports its success. A chosen picture stays in the
 * browser under a local address until the save uploads it. The saved profile then goes back into
 * the local signal and into the store, so that the rest of the app shows it too. The fields build
 * on each other: the form comes before the record, and the record before the page.
 */
import { ChangeDetectionStrategy, Component, effect, inject, linkedSignal } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MediaApiService } from '@app/api/media/media-api.service';
import { MediaDTO } from '@app/api/model/media-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { CurrentUserActions, selectUploadSizeLimits } from '@app/core/store';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FileService } from '@app/shared/files/file/file.service';
import { InputFileMediaDirective } from '@app/shared/files/media-input/input-file-media.directive';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { requiredText } from '@app/shared/forms/required-text';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import {
  MERGED_PERSON_FIELDS,
  createPersonControls,
  toPersonDetails,
  toPersonValue,
} from '@app/shared/people/person-fields/person-controls';
import { PersonFieldsComponent } from '@app/shared/people/person-fields/person-fields.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { OwnSettingsService } from '../data/own-settings.service';

/**
 * The same formats as in `pictureTypes`, here as file endings. A format that is added to one list
 * has to be added to the other.
 */
const PICTURE_ENDINGS = '.jpg, .png, .jpeg, .webp';

/** The form of one's own profile. */
@Component({
  selector: 'trelva-profile-edit-user-details',
  imports: [
    AvatarComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    InputFileMediaDirective,
    MatButton,
    OnFileChangeDirective,
    PersonFieldsComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './profile-edit-user-details.component.html',
  styles: `
    .picture {
      display: flex;
      align-items: center;
      gap: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileEditUserDetailsComponent implements PageWithForm {
  private readonly store = inject(Store);
  private readonly settings = inject(OwnSettingsService);
  private readonly files = inject(FileService);
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));

  /**
   * A linked signal can be overwritten, which the save below relies on, and still takes a new
   * value when the route's data changes.
   */
  protected readonly user = linkedSignal(routeData<UserProfileDTO>('user'));
  protected readonly pictureTypes = 'image/png, image/jpeg, image/webp';
  private readonly limits = this.store.selectSignal(selectUploadSizeLimits);

  protected readonly form = new FormGroup({
    /** The stored picture, or one that was chosen here and the local address that shows it. */
    avatar: formControl<Partial<MediaDTO> & { file?: File }>({}),
    username: formControl(''),
    firstName: requiredText(),
    lastName: requiredText(),
    screenName: requiredText(),
    title: formControl(''),
    email: formControl('', Validators.email),
    phoneNumber: formControl(''),
    profileDescription: formControl(''),
    ...createPersonControls(),
  });
  /**
   * The avatar control as a signal, so that the effect in the constructor runs again when its
   * value changes.
   */
  protected readonly picture = controlSignal(
    () => this.form.controls.avatar,
    ({ value }) => value,
  );
  private readonly record = new RecordForm({
    form: this.form,
    record: this.user,
    // The person values are spread last and win over fields of the same name in the user. Without
    // a user the spread adds nothing, and `toPersonValue` gets an empty object.
    toValue: user => ({ ...user, ...toPersonValue(user ?? {}) }),
    merge: fields(MERGED_PERSON_FIELDS),
    // Takes the avatar apart so that its local address never reaches the body, as it means nothing
    // outside this browser. The upload comes first, because the body needs the medium that it
    // yields; if it yields none, an empty object is sent. Details from `toPersonDetails` win over
    // raw form values of the same name.
    toBody: ({ avatar: { mediaUUID, file }, ...value }) =>
      this.upload(mediaUUID, file).pipe(
        map(avatar => ({ ...value, ...toPersonDetails(value), avatar: (avatar ?? {}) as MediaDTO })),
      ),
    read: () => this.settings.load(),
    // Only the whole record is taken.
    update: (stored, changes) => this.settings.replace({ ...stored, ...changes }),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    success: 'save_successfully',
    // Both copies of the profile have to be renewed: the signal feeds this form, the store feeds
    // the pages outside it, such as one's own card.
    saved: userProfile => {
      this.user.set(userProfile);
      this.store.dispatch(CurrentUserActions.updateUserProfileDetails({ userProfile }));
    },
  });

  constructor() {
    // The username is shown but can't be edited. Angular leaves a disabled control out of the
    // group's `value` and of its validation.
    this.form.controls.username.disable();
    // Frees the memory behind a local picture. The cleanup runs before the effect's next run and
    // when the component is destroyed, and it holds the file and address of its own run, so it is
    // the replaced picture that is released and not the new one. A stored picture has an address
    // but no file and is left alone.
    effect(onCleanup => {
      const { file, url } = this.picture() ?? {};
      onCleanup(() => file && url && URL.revokeObjectURL(url));
    });
  }

  /**
   * Part of the `PageWithForm` contract; the answer comes from the page.
   */
  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  protected choosePicture(file: File): void {
    // `setValue` from code leaves the dirty flag as it is, unlike typing into a field, so the flag
    // is set by hand.
    this.form.markAsDirty();
    if (
      !this.files.isFileExceedUploadLimit(file.size, true, this.limits(), true) &&
      this.files.isFileTypeValid(false, file, PICTURE_ENDINGS, true)
    ) {
      // Reached only when the size fits and the ending is allowed; a refused file leaves the
      // former picture in place. The new value has no `mediaUUID`, so the upload gets the file
      // alone.
      this.form.controls.avatar.setValue({ file, url: URL.createObjectURL(file) });
    }
  }
}
