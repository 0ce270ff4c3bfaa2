import { ChangeDetectionStrategy, Component, effect, inject, untracked } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MediaApiService } from '@app/api/media/media-api.service';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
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
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, switchMap } from 'rxjs';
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
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));

  protected readonly stream = routeData<StreamDTO | undefined>('stream');
  protected readonly hierarchy = routeData<StreamCategoryDTO[]>('streamCategoryHierarchy');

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
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.save(),
    backTo: '/management/streams',
  });

  constructor() {
    effect(() => {
      const stream = this.stream();
      if (stream) {
        untracked(() => this.fill(stream));
      }
    });
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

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
    if (selection) {
      this.setCategories(selection);
    }
  }

  protected removeCategory({ categoryId }: StreamCategoryDTO): void {
    this.setCategories(this.form.controls.categories.value.filter(one => one.categoryId !== categoryId));
  }

  private setCategories(categories: StreamCategoryDTO[]): void {
    this.form.controls.categories.markAsDirty();
    this.form.controls.categories.setValue(categories);
  }

  private fill({ title, description, logo, coverImage, categories = [] }: StreamDTO): void {
    this.form.reset({
      title,
      description,
      categories,
      logo: toLogoValue(logo),
      // Too wide for its thumbnail.
      coverImage: { ...toLogoValue(coverImage), url: coverImage?.url ?? '' },
    });
  }

  private save() {
    const { title, description, logo, coverImage, categories } = this.form.getRawValue();
    const id = this.stream()?.id;
    return forkJoin({
      logo: this.upload(logo.mediaUUID, logo.imageFile),
      coverImage: this.upload(coverImage.mediaUUID, coverImage.imageFile),
    }).pipe(
      switchMap(pictures => {
        const body = { title, description, ...pictures, ...(categories.length > 0 && { categories }) };
        return id === undefined
          ? this.api.createStreamUsingPOST(body)
          : this.api.updateStreamUsingPOST(id, body);
      }),
    );
  }
}
