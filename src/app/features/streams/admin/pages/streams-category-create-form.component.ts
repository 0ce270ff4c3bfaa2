import { ChangeDetectionStrategy, Component, effect, inject, untracked } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MediaApiService } from '@app/api/media/media-api.service';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { StreamCategoriesApiService } from '@app/api/stream-categories/stream-categories-api.service';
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
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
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

  protected readonly category = routeData<StreamCategoryDTO | undefined>('category');
  protected readonly hierarchy = routeData<StreamCategoryDTO[]>('streamCategoryHierarchy');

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
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.save(),
    backTo: '/management/streams-categories',
  });

  constructor() {
    effect(() => {
      const category = this.category();
      if (category) {
        const { title, logo, parentId } = category;
        untracked(() =>
          this.form.reset({ title, logo: toLogoValue(logo), parentId, parentCategory: parentOf(category) }),
        );
      }
    });
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  protected async selectParentCategory(): Promise<void> {
    const choice = await this.dialogs.open(StreamParentCategorySelectionDialogComponent, {
      data: {
        categoriesHierarchy: this.hierarchy(),
        selectedParent: this.form.controls.parentCategory.value,
        currentCategoryId: this.category()?.categoryId,
      },
    });
    if (choice) {
      this.setParent(choice);
    }
  }

  protected setParent(choice: ParentChoice): void {
    this.form.markAsDirty();
    this.form.patchValue(choice);
  }

  private save() {
    const { logo: picture, ...fields } = this.form.getRawValue();
    const id = this.category()?.categoryId;
    return this.upload(picture.mediaUUID, picture.imageFile).pipe(
      switchMap(logo =>
        id === undefined
          ? this.api.createStreamCategoryUsingPOST({ ...fields, logo })
          : this.api.updateStreamCategoryUsingPOST(id, { ...fields, logo }),
      ),
    );
  }
}
