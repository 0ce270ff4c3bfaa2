import { inject } from '@angular/core';
import { MediaApiService } from '@app/api/media/media-api.service';
import { MediaDTO } from '@app/api/model/media-dto';
import { selectEnterpriseLogo } from '@app/core/store';
import { FormGroup } from '@angular/forms';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { createLogoForm, toLogoValue } from '@app/shared/files/upload-logo/upload-logo.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { formControl } from '@app/shared/forms/field/form-control';
import { requiredText } from '@app/shared/forms/required-text';
import { Store } from '@ngrx/store';
import { Observable, map } from 'rxjs';

/** What courses, modules and events all have. */
export interface Basics {
  logo?: MediaDTO;
  title: string;
  description?: string;
}

export type BasicValue = ReturnType<FormGroup<BasicFields['controls']>['getRawValue']>;

/** The first three fields of the forms of courses, modules and events. Make it where `inject()` works. */
export class BasicFields {
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));
  private readonly enterpriseLogo = inject(Store).selectSignal(selectEnterpriseLogo);

  readonly controls = {
    logo: createLogoForm(),
    title: requiredText('', APP_CONSTANTS.postTitleMaxLength),
    description: formControl(''),
  };

  /** What is new begins with the company's logo as its cover. */
  valueOf(record: Basics | undefined) {
    const cover = record ? record.logo : this.enterpriseLogo();
    return { logo: toLogoValue(cover), title: record?.title, description: record?.description };
  }

  /** Uploads a new cover, and answers the fields as they are sent. */
  toRecord({ logo, title, description }: BasicValue): Observable<Basics> {
    return this.upload(logo.mediaUUID, logo.imageFile).pipe(
      map(cover => ({ logo: cover as MediaDTO | undefined, title, description })),
    );
  }
}
