import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormBuilder } from '@angular/forms';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { MediaApiService } from '@app/api/media/media-api.service';
import { WeblinkDTO } from '@app/api/model/weblink-dto';
import { AttachmentItem, toStoredAttachment } from '@app/shared/files/upload-attachment/attachment-item';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { requiredText } from '@app/shared/forms/required-text';
import { routeData } from '@app/shared/layout/route-data';
import { Observable, switchMap } from 'rxjs';
import { injectEnterpriseId } from '../data/account.resolvers';

/** Adds one of the company's links, or edits the one that the route has loaded. */
@Component({
  selector: 'trelva-account-add-link',
  imports: [
    FormPageComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    UploadAttachmentComponent,
  ],
  template: `
    @let fields = form.controls;
    <trelva-form-page submitText="post_link" [titleText]="link ? 'edit_link' : 'add_link'" [page]="page">
      <trelva-upload-attachment
        class="wide"
        hasMaxUploadSize
        labelText="Media"
        acceptFileTypes=".jpg, .png, .jpeg, .webp"
        [attachedFiles]="fields.logo"
      />
      <trelva-form-simple-input
        class="wide"
        showAsterisk
        inputType="url"
        labelText="link_url"
        placeholder="link_url_placeholder"
        [inputField]="fields.url"
        [errorTexts]="{ required: 'require_link_url' }"
      />
      <trelva-form-simple-input
        class="wide"
        labelText="title"
        placeholder="link_title_placeholder"
        [inputField]="fields.linkText"
      />
      <trelva-form-simple-text-area
        class="wide"
        isResizable
        labelText="enterprise_description"
        placeholder="link_description_placeholder"
        [inputField]="fields.description"
      />
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountAddLinkComponent {
  private readonly enterprisesApi = inject(EnterprisesApiService);
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));
  private readonly enterpriseId = injectEnterpriseId();

  protected readonly link = routeData<WeblinkDTO | undefined>('weblink')();
  protected readonly form = inject(FormBuilder).nonNullable.group({
    logo: [(this.link?.logo ? [toStoredAttachment(this.link.logo)] : []) as AttachmentItem[]],
    url: requiredText(this.link?.url),
    linkText: this.link?.linkText ?? '',
    description: this.link?.description ?? '',
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.save(),
    backTo: '/account/company-profile/external',
  });

  private save(): Observable<unknown> {
    const {
      logo: [picture],
      ...external
    } = this.form.getRawValue();
    return this.upload(picture?.mediaUUID, picture instanceof File ? picture : undefined).pipe(
      switchMap(logo =>
        this.link
          ? this.enterprisesApi.updateWeblinkUsingPOST(this.enterpriseId, this.link.id, { ...external, logo })
          : this.enterprisesApi.createWeblinkUsingPOST(this.enterpriseId, { ...external, logo }),
      ),
    );
  }
}
