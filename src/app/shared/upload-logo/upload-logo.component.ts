/*
 * Takes a chosen image through a size check, a type check and a crop dialog, and puts the result
 * into the form it was given. The form then holds the cropped file together with an object URL to
 * show it by; nothing is uploaded here. A file that is refused or a crop that is cancelled leaves
 * the form as it was.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialog } from '@angular/material/dialog';
import { selectUploadSizeLimits } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent } from '../avatar/avatar.component';
import { FileService, isImageMimeType } from '../file/file.service';
import { controlSignal } from '../forms/control-signal';
import type { ImageCropDialogData } from '../image-crop-dialog/image-crop-dialog.component';
import { InputFileMediaDirective } from '../media-input/input-file-media.directive';
import { SnackBarNotificationService } from '../snack-bar-notification/snack-bar-notification.service';
import type { IconName } from '../svg-icon/icon-set';
import { SvgIconComponent } from '../svg-icon/svg-icon.component';

/** The picture of a form: stored already, or chosen and still to be uploaded. */
export type LogoForm = FormGroup<{
  /** Empty for a picture that the server doesn't have yet. */
  mediaUUID: FormControl<string | null>;
  /**
   * The address of a stored picture, or the object URL of one just chosen.
   */
  url: FormControl<string | null>;
  /**
   * The cropped picture from the dialog, not the file as it was picked.
   */
  imageFile: FormControl<File | null>;
}>;

/** Lets the user choose one picture that stands for a thing, cropped to a square. */
@Component({
  selector: 'trelva-upload-logo',
  imports: [AvatarComponent, InputFileMediaDirective, MatButton, SvgIconComponent, TranslatePipe],
  templateUrl: './upload-logo.component.html',
  styleUrl: './upload-logo.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadLogoComponent {
  private readonly dialogs = inject(MatDialog);
  private readonly files = inject(FileService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly limits = inject(Store).selectSignal(selectUploadSizeLimits);

  readonly logoForm = input.required<LogoForm>();
  readonly buttonText = input.required<string>();
  readonly defaultIcon = input<IconName>();
  readonly titleInitial = input<string | null>();
  readonly showInitial = input(false, { transform: booleanAttribute });
  readonly isDisabled = input(false, { transform: booleanAttribute });
  readonly size = input<'medium' | 'large'>('medium');
  readonly recommendationText = input<string>();
  readonly isEnterpriseBackgroundColor = input(false, { transform: booleanAttribute });

  protected readonly accepted = 'image/png, image/jpeg, image/webp';
  /**
   * May read `value` although that is declared further down, because a computed doesn't run until
   * somebody reads it.
   */
  protected readonly url = computed(() => this.value()?.url);

  /**
   * The raw value also holds controls that are disabled, which the plain value of a group leaves
   * out.
   */
  private readonly value = controlSignal(this.logoForm, form => form.getRawValue());
  /**
   * Remembers only an object URL made here, so that take() never revokes the address of a stored
   * picture.
   */
  private ownUrl?: string;

  protected async logoSelected(input: HTMLInputElement): Promise<void> {
    // Has to be read before the input is cleared, which drops its files as well. When nothing was
    // picked, imageFile is undefined and the method ends below.
    const [imageFile] = input.files ?? [];
    // So that the same file can be chosen again.
    input.value = '';
    if (!imageFile || this.files.isFileExceedUploadLimit(imageFile.size, true, this.limits(), true)) {
      return;
    }
    // A file chooser can let other types through, so the type is checked again before the crop
    // dialog is loaded.
    if (!isImageMimeType(imageFile.type)) {
      this.notices.addSnackBarNotification({ message: 'invalid_file_format' }, 'error');
      return;
    }
    const { ImageCropDialogComponent } = await import('../image-crop-dialog/image-crop-dialog.component');
    this.dialogs
      .open<unknown, ImageCropDialogData, File>(ImageCropDialogComponent, {
        data: { imageFile, aspectRatio: 1 },
      })
      .afterClosed()
      .subscribe(cropped => cropped && this.take(cropped));
  }

  private take(imageFile: File): void {
    // An object URL keeps its file in memory until it is revoked. When a second picture is chosen,
    // the URL of the first has no more use.
    if (this.ownUrl) {
      URL.revokeObjectURL(this.ownUrl);
    }
    this.ownUrl = URL.createObjectURL(imageFile);
    // Setting a value from code doesn't make a form dirty, so this has to be done by hand.
    this.logoForm().markAsDirty();
    // setValue needs a value for every control of the group and throws if one is missing.
    this.logoForm().setValue({ mediaUUID: '', url: this.ownUrl, imageFile });
  }
}
