/*
 * Builds the form for the company's settings and translates between its value and the server's
 * profile. `toEnterpriseFormValue` leads from the profile to the form, and `toEnterpriseProfile`
 * leads back after uploading new files. Two switches mean the opposite of the profile's fields, so
 * both directions have to negate them.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MediaApiService } from '@app/api/media/media-api.service';
import { EnterprisePublicProfileDTO } from '@app/api/model/enterprise-public-profile-dto';
import { AttachmentItem, toStoredAttachment } from '@app/shared/files/upload-attachment/attachment-item';
import { createLogoForm, toLogoValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { formControl } from '@app/shared/forms/field/form-control';
import { Observable, forkJoin, map } from 'rxjs';
import { requiredText } from '@app/shared/forms/required-text';
import { PREFERENCES, PreferenceName } from './preferences.data';

/**
 * The raw value includes disabled controls, so the guests' switch is in it even while it can't be
 * changed.
 */
type EnterpriseFormValue = ReturnType<ReturnType<typeof createEnterpriseForm>['getRawValue']>;

export function createEnterpriseForm() {
  // `Object.fromEntries` forgets the single names; the cast brings them back.
  const switches = Object.fromEntries(PREFERENCES.map(({ name }) => [name, formControl(false)])) as Record<
    PreferenceName,
    FormControl<boolean>
  >;
  const termsOfUseList = formControl<AttachmentItem[]>([]);

  switches.showTermsOfUse.valueChanges.subscribe(isRequired => {
    termsOfUseList.setValidators(isRequired ? Validators.required : null);
    // A stored file stays while the switch is off, until the user turns it off here.
    const isTakenOut = !isRequired && switches.showTermsOfUse.dirty;
    // Needed even when the list stays the same, because `setValidators` alone doesn't validate
    // again. Values set by code don't make a control dirty, so loading a profile with the switch
    // off keeps its file.
    termsOfUseList.setValue(isTakenOut ? [] : termsOfUseList.value);
  });
  // Disabling keeps the value, so the guests' choice is back once comments are on again.
  switches.newscomments.valueChanges.subscribe(isOn =>
    switches.allowGuestUserNewsInteraction[isOn ? 'enable' : 'disable'](),
  );

  return new FormGroup({
    name: requiredText(),
    description: formControl(''),
    baseColour: requiredText(),
    website: formControl(''),
    phone: formControl(''),
    email: formControl(''),
    logo: createLogoForm(),
    ...switches,
    termsOfUseList,
  });
}

/**
 * `automaticLogin: false` becomes `automaticLoginDisabled: true`, and so does a missing value. The
 * single terms file becomes a list of one or none.
 */
export const toEnterpriseFormValue = (profile: EnterprisePublicProfileDTO): Partial<EnterpriseFormValue> => ({
  ...profile,
  baseColour: profile.baseColour ?? '',
  logo: toLogoValue(profile.logo),
  newsCommentingDisabledByDefault: !profile.newsCommentingEnabledByDefault,
  automaticLoginDisabled: !profile.automaticLogin,
  termsOfUseList: profile.termsOfUse ? [toStoredAttachment(profile.termsOfUse)] : [],
});

/** The terms that were chosen and that the server doesn't have yet. */
export function newTermsOf({ termsOfUseList }: EnterpriseFormValue): File | undefined {
  return termsOfUseList.find(terms => terms instanceof File);
}

/** Uploads a new logo and new terms, and answers the profile to send. */
export function toEnterpriseProfile(
  value: EnterpriseFormValue,
  media: MediaApiService,
): Observable<Partial<EnterprisePublicProfileDTO>> {
  const upload = uploadMediaIfNeeded(media);
  // Emits once both uploads are done; if one fails, no profile comes out. `...files` has to follow
  // `...value` to replace the form's logo. The `&&` is needed because the disabled guests' switch
  // may still hold true.
  return forkJoin({
    logo: upload(value.logo.mediaUUID, value.logo.imageFile),
    termsOfUse: upload(value.termsOfUseList[0]?.mediaUUID, newTermsOf(value)),
  }).pipe(
    map(files => ({
      ...value,
      ...files,
      newsCommentingEnabledByDefault: !value.newsCommentingDisabledByDefault,
      allowGuestUserNewsInteraction: value.newscomments && value.allowGuestUserNewsInteraction,
      automaticLogin: !value.automaticLoginDisabled,
    })),
  );
}
