/*
 * Edits a stream category, or creates one when the route resolved none. RecordForm fills the form
 * from the record and turns its values back into a request body, while FormPage saves through it
 * and knows whether anything has changed. The parent is held in two controls, its id and the
 * category itself, which have to change together; the choice made in the dialog therefore sets
 * them in one patch.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MediaApiService } from '@app/api/media/media-api.service';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { StreamCategoriesApiService } from '@app/api/stream-categories/stream-categories-api.service';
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
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { parentOf } from '../category-tree';
import { CategoryChipsComponent } from '../ui/category-chips.component';
import {
  ParentChoice,
  StreamParentCategorySelectionDialogComponent,
} from '../ui/stream-parent-category-selection-dialog.component';

/** Creates a category of streams or changes one. */
@Component({
  selector: 'trelva-streams-category-create-form',
  imports: [
    CategoryChipsComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    MatButton,
    SvgIconComponent,
    TranslatePipe,
    UploadLogoComponent,
  ],
  templateUrl: './streams-category-create-form.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsCategoryCreateFormComponent implements PageWithForm {
  private readonly api = inject(StreamCategoriesApiService);
  private readonly dialogs = inject(DialogService);
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));

  /**
   * Undefined on the creation route, which resolves the hierarchy but no category.
   */
  protected readonly category = routeData<StreamCategoryDTO | undefined>('category');
  protected readonly hierarchy = routeData<StreamCategoryDTO[]>('streamCategoryHierarchy');

  /**
   * The pattern asks for one character that is not white space, since Validators.required accepts
   * a title made of blanks.
   */
  protected readonly form = new FormGroup({
    title: formControl('', Validators.required, Validators.pattern(/\S/)),
    logo: createLogoForm(),
    parentId: new FormControl<number | null>(null),
    parentCategory: new FormControl<StreamCategoryDTO | null>(null),
  });
  protected readonly parent = controlSignal(
    () => this.form.controls.parentCategory,
    ({ value }) => value,
  );
  /**
   * Field initializers run from top to bottom, so form and category must stay above this one.
   */
  private readonly record = new RecordForm({
    form: this.form,
    record: this.category,
    // There is no category when creating, hence the optional access. The parent is rebuilt from
    // the parents list: with parentId 1 and a parent of id 1 titled Coffee, the control receives
    // Coffee with an empty list of children.
    toValue: category => ({
      title: category?.title,
      logo: toLogoValue(category?.logo),
      parentId: category?.parentId,
      parentCategory: category && parentOf(category),
    }),
    merge: fields({}, ['parentId', 'parentCategory']),
    // Separates the picture from the other values, uploads it if needed and puts the result back
    // as logo. The body is not emitted until the upload has answered, and the image file never
    // becomes part of it.
    toBody: ({ logo: picture, ...value }) =>
      this.upload(picture.mediaUUID, picture.imageFile).pipe(map(logo => ({ ...value, logo }))),
    read: ({ categoryId }) => this.api.getStreamCategoryUsingGET(categoryId),
    update: ({ categoryId }, category) => this.api.updateStreamCategoryUsingPOST(categoryId, category),
    create: category => this.api.createStreamCategoryUsingPOST(category),
    // Searches by title because a category still to be created has no id to read it by.
    find: ({ title }) =>
      this.api.named.getStreamCategoriesUsingGET({
        titleFilter: title,
        page: 0,
        pageSize: APP_CONSTANTS.pageSize,
      }),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    backTo: '/management/streams-categories',
  });

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * The dialog needs the id of the edited category to withhold it and its branch, as choosing from
   * these would make the category its own ancestor. The id is undefined when creating.
   */
  protected async selectParentCategory(): Promise<void> {
    const choice = await this.dialogs.open(StreamParentCategorySelectionDialogComponent, {
      data: {
        categoriesHierarchy: this.hierarchy(),
        selectedParent: this.form.controls.parentCategory.value,
        currentCategoryId: this.category()?.categoryId,
      },
    });
    // Closing the dialog without a choice leaves the form untouched.
    if (choice) {
      this.setParent(choice);
    }
  }

  /**
   * Angular marks controls dirty on user input, not on a patch from code, so the form is marked
   * here. Controls that the choice does not name keep their values.
   */
  protected setParent(choice: ParentChoice): void {
    this.form.markAsDirty();
    this.form.patchValue(choice);
  }
}
