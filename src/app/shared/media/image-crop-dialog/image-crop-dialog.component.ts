import { ChangeDetectionStrategy, Component, computed, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInput } from '@angular/material/input';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { formControl } from '@app/shared/forms/field/form-control';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { ImageCropperFrameComponent } from './image-cropper-frame.component';

export interface ImageCropDialogData {
  imageFile: File;
  /** Width divided by height. */
  aspectRatio: number;
  /** A WebP stays one. Otherwise all but PNG becomes JPEG. */
  keepsType?: boolean;
}

const HEX_COLOR = /^#([0-9a-f]{3}){1,2}$/i;

/** Cuts an image to a shape and fills what is transparent in it. Closes with the new file. */
@Component({
  selector: 'trelva-image-crop-dialog',
  imports: [
    DialogTitleComponent,
    ImageCropperFrameComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatFormFieldModule,
    MatInput,
    MatSlideToggle,
    MissingCodeComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './image-crop-dialog.component.html',
  styleUrl: './image-crop-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageCropDialogComponent extends BaseDialog<ImageCropDialogData, File> {
  protected readonly isPng = this.data.imageFile.type === 'image/png';
  private readonly staysWebp = this.data.keepsType && this.data.imageFile.type === 'image/webp';
  protected readonly format = this.isPng ? 'png' : this.staysWebp ? 'webp' : 'jpeg';
  protected readonly form = new FormGroup({
    isImagePNG: formControl(this.isPng),
    enableTransparency: formControl(this.isPng),
    backgroundColor: new FormControl('#ffffff', {
      nonNullable: true,
      validators: control => (HEX_COLOR.test(control.value) ? null : { invalidHex: true }),
    }),
  });
  private readonly value = toSignal(this.form.valueChanges, { initialValue: this.form.value });

  /** None while transparent areas stay transparent. */
  protected readonly fill = computed(() => {
    const { enableTransparency, backgroundColor = '' } = this.value();
    return enableTransparency || !HEX_COLOR.test(backgroundColor) ? undefined : backgroundColor;
  });
  /** The browser's colour field knows only colours of six digits. */
  protected readonly swatch = computed(() => {
    const { backgroundColor = '' } = this.value();
    return HEX_COLOR.test(backgroundColor)
      ? backgroundColor.replace(/^#(.)(.)(.)$/, '#$1$1$2$2$3$3')
      : '#ffffff';
  });
  protected readonly isReady = signal(false);
  protected readonly isCutting = signal(false);
  protected readonly isUnreadable = signal(false);
  /** A bad colour is shown while it is typed, not only afterwards. */
  protected readonly atOnce = { isErrorState: () => this.form.controls.backgroundColor.invalid };

  // By its name: naming its class here would load it together with the dialog.
  private readonly frame = viewChild<ImageCropperFrameComponent>('frame');

  protected pickColor(event: Event): void {
    this.form.controls.backgroundColor.setValue((event.target as HTMLInputElement).value);
  }

  protected async saveCroppedImage(): Promise<void> {
    if (this.form.invalid) {
      return;
    }
    this.isCutting.set(true);
    const image = await this.frame()
      ?.crop()
      .catch(() => undefined);
    if (image) {
      this.close(new File([image], nameFor(this.data.imageFile.name, image.type), { type: image.type }));
    } else {
      this.isUnreadable.set(true);
    }
  }
}

/** A photo that became a JPEG is named like one. */
function nameFor(name: string, type: string): string {
  const endings = type === 'image/jpeg' ? ['.jpg', '.jpeg'] : [type.replace('image/', '.')];
  return endings.some(ending => name.toLowerCase().endsWith(ending))
    ? name
    : name.replace(/(\.\w+)?$/, endings[0] ?? '');
}
