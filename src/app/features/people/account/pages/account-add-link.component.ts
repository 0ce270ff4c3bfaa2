/*
 * Joins three parts: a form group that holds the fields, a `RecordForm` that translates between a
 * stored link and those fields, and a `FormPage` that the template shows and that starts the
 * saving. The route's `weblink` goes in through `toValue`; on the way out `toBody` first settles
 * the picture and then yields the body that `update` or `create` sends. The same `link` signal
 * picks the heading, so a route without a link shows the texts for adding.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { MediaApiService } from '@app/api/media/media-api.service';
import { WeblinkDTO } from '@app/api/model/weblink-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { AttachmentItem, toStoredAttachment } from '@app/shared/files/upload-attachment/attachment-item';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { requiredText } from '@app/shared/forms/required-text';
import { routeData } from '@app/shared/layout/route-data';
import { map } from 'rxjs';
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
    <trelva-form-page submitText="post_link" [titleText]="link() ? 'edit_link' : 'add_link'" [page]="page">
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
  /**
   * Called once with the API, this yields the function that `toBody` later calls with an id and a
   * file.
   */
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));
  private readonly enterpriseId = injectEnterpriseId();

  protected readonly link = routeData<WeblinkDTO | undefined>('weblink');
  /**
   * `logo` is a list because the attachment field works on lists, although a link has one picture.
   * Of the four fields, `url` is the one built by `requiredText()`, and its `required` error has
   * its own text in the template.
   */
  protected readonly form = new FormGroup({
    logo: formControl<AttachmentItem[]>([]),
    url: requiredText(),
    linkText: formControl(''),
    description: formControl(''),
  });
  private readonly record = new RecordForm({
    form: this.form,
    record: this.link,
    // The link is undefined while adding, hence the optional chaining. A link without a picture
    // leaves `logo` undefined instead of making a list around nothing.
    toValue: link => ({
      logo: link?.logo && [toStoredAttachment(link.logo)],
      url: link?.url,
      linkText: link?.linkText,
      description: link?.description,
    }),
    // Takes the first attachment as `picture` and gathers the other three fields in `external`. A
    // stored picture passes on just its `mediaUUID`, while a newly picked `File` is passed as the
    // file too; an empty list gives undefined for both. The body is built inside `map`, because
    // the value for `logo` is known only when that call has answered, and it takes the place of
    // the list.
    toBody: ({ logo: [picture], ...external }) =>
      this.upload(picture?.mediaUUID, picture instanceof File ? picture : undefined).pipe(
        map(logo => ({ ...external, logo })),
      ),
    read: ({ id }) => this.enterprisesApi.getWeblinkUsingGET(this.enterpriseId, id),
    update: ({ id }, link) => this.enterprisesApi.updateWeblinkUsingPOST(this.enterpriseId, id, link),
    create: link => this.enterprisesApi.createWeblinkUsingPOST(this.enterpriseId, link),
    // Asks for page 0 alone, with the latest TIMESTAMP first, so the answer holds at most the
    // newest `pageSize` links and not the whole collection.
    find: () =>
      this.enterprisesApi.named.getWeblinksUsingGET({
        enterpriseId: this.enterpriseId,
        page: 0,
        pageSize: APP_CONSTANTS.pageSize,
        sortField: 'TIMESTAMP',
        sortOrder: 'DESC',
      }),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    backTo: '/account/company-profile/external',
  });
}
