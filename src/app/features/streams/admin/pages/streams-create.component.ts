/*
 * Edits a stream, or creates one when the route resolved none. RecordForm moves data between the
 * record and the form, and its callbacks upload the pictures, build the body and call the API when
 * FormPage saves. The cover's removal and the choice of categories are written from code, so the
 * methods for them also mark their controls dirty. The category dialog receives the hierarchy and
 * the present selection, and its answer replaces the whole list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MediaApiService } from '@app/api/media/media-api.service';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import {
  UploadLogoComponent,
  createLogoForm,
  toLogoValue,
} from '@app/shared/files/upload-logo/upload-logo.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { entries, fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map } from 'rxjs';
import { CategoryChipsComponent } from '../ui/category-chips.component';
import { StreamCategorySelectionDialogComponent } from '../ui/stream-category-selection-dialog.component';
import { UploadCoverComponent } from '../ui/upload-cover.component';

/** Creates a stream or changes one. */
@Component({
  selector: 'trelva-streams-create',
  imports: [
    CategoryChipsComponent,
    FormControlErrorComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    MatButton,
    RichTextEditorComponent,
    SvgIconComponent,
    TranslatePipe,
    UploadCoverComponent,
    UploadLogoComponent,
  ],
  templateUrl: './streams-create.component.html',
  styles: `
    .description {
      display: grid;
      gap: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsCreateComponent implements PageWithForm {
  private readonly api = inject(StreamsApiService);
  private readonly dialogs = inject(DialogService);
  /**
   * Called with the stored UUID and the newly chosen file, for the logo and the cover alike.
   */
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));

  protected readonly stream = routeData<StreamDTO | undefined>('stream');
  protected readonly hierarchy = routeData<StreamCategoryDTO[]>('streamCategoryHierarchy');

  /**
   * Logo and cover share one shape of form, so toLogoValue and upload serve both.
   */
  protected readonly form = new FormGroup({
    logo: createLogoForm(),
    coverImage: createLogoForm(),
    title: formControl('', Validators.required, Validators.pattern(/\S/)),
    description: formControl('', Validators.required),
    categories: formControl<StreamCategoryDTO[]>([]),
  });
  protected readonly categories = controlSignal(
    () => this.form.controls.categories,
    ({ value }) => value,
  );
  /**
   * Reads form and stream while the instance is being built, so both have to be declared above.
   */
  private readonly record = new RecordForm({
    form: this.form,
    record: this.stream,
    // Without a stream the optional access yields undefined. The cover replaces the url from
    // toLogoValue with the picture's own, or with an empty string when there is none.
    toValue: stream => ({
      logo: toLogoValue(stream?.logo),
      // Too wide for its thumbnail.
      coverImage: { ...toLogoValue(stream?.coverImage), url: stream?.coverImage?.url ?? '' },
      title: stream?.title,
      description: stream?.description,
      categories: stream?.categories,
    }),
    merge: fields({ categories: entries(({ categoryId }) => categoryId) }),
    // Both uploads run side by side, and forkJoin emits once each has completed; if one fails, no
    // body is produced and the error goes to whoever subscribed. Spreading false adds nothing, so
    // an empty selection leaves the categories key out, while a selection of one category sends a
    // list of one.
    toBody: ({ title, description, logo, coverImage, categories }) =>
      forkJoin({
        logo: this.upload(logo.mediaUUID, logo.imageFile),
        coverImage: this.upload(coverImage.mediaUUID, coverImage.imageFile),
      }).pipe(
        map(pictures => ({ title, description, ...pictures, ...(categories.length > 0 && { categories }) })),
      ),
    read: ({ id }) => this.api.getStreamUsingGET(id),
    update: ({ id }, stream) => this.api.updateStreamUsingPOST(id, stream),
    create: stream => this.api.createStreamUsingPOST(stream),
    // Asks for the user's own streams with the newest first, so one created a moment ago belongs
    // on the first page.
    find: () =>
      this.api.named.getStreamsUsingGET({
        sortField: 'DATE',
        order: 'DESC',
        onlyOwnStream: true,
        page: 0,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    // Reduces a stream to its author's id and its time of creation. The request in find does not
    // filter by title, so its answer can hold streams unrelated to this form.
    origin: ({ author, createdAt }) => ({ by: author.userId, at: createdAt }),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    backTo: '/management/streams',
  });

  /**
   * Part of PageWithForm, the contract that comes with the guard on this route; the answer is left
   * to FormPage.
   */
  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * Called without a picture, toLogoValue gives the empty value for the whole control, so the old
   * UUID does not linger and get sent again. Setting a value from code leaves a control pristine,
   * hence the explicit mark.
   */
  protected removeCover(): void {
    this.form.controls.coverImage.markAsDirty();
    this.form.controls.coverImage.setValue(toLogoValue());
  }

  protected async selectCategories(): Promise<void> {
    const selection = await this.dialogs.open(StreamCategorySelectionDialogComponent, {
      data: {
        categoriesHierarchy: this.hierarchy(),
        selectedCategories: this.form.controls.categories.value,
      },
    });
    // An empty array is truthy, so a selection with everything cleared is still applied; a dialog
    // closed without an answer changes nothing.
    if (selection) {
      this.setCategories(selection);
    }
  }

  /**
   * Compares ids, not objects, because the stream's categories and those of the hierarchy come
   * from separate responses. Removing id 5 from 4 and 5 leaves 4, in a new array.
   */
  protected removeCategory({ categoryId }: StreamCategoryDTO): void {
    this.setCategories(this.form.controls.categories.value.filter(one => one.categoryId !== categoryId));
  }

  /**
   * Shared by the dialog and the removal of a single category. The control is marked dirty first,
   * so whatever reacts to the new value already finds it changed.
   */
  private setCategories(categories: StreamCategoryDTO[]): void {
    this.form.controls.categories.markAsDirty();
    this.form.controls.categories.setValue(categories);
  }
}
