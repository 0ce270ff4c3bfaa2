import { Injectable, inject } from '@angular/core';
import { selectUploadSizeLimits } from '@app/core/store';
import { Store } from '@ngrx/store';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { FileService, isImageMimeType } from '@app/shared/files/file/file.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';

/** For the hidden file input that the picture is chosen in. */
export const SQUARE_IMAGE_TYPES = 'image/png, image/jpeg, image/webp';

/** The way of every logo and profile picture: choose a file, check it, cut it to a square. */
@Injectable({ providedIn: 'root' })
export class SquareImageService {
  private readonly dialogs = inject(DialogService);
  private readonly files = inject(FileService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly limits = inject(Store).selectSignal(selectUploadSizeLimits);

  /** Answers nothing when the file is refused, which the user is told, or the dialog is left. */
  async crop(imageFile: File): Promise<File | undefined> {
    if (this.files.isFileExceedUploadLimit(imageFile.size, true, this.limits(), true)) {
      return undefined;
    }
    if (!isImageMimeType(imageFile.type)) {
      this.notices.error('invalid_file_format');
      return undefined;
    }
    return this.dialogs.open(
      () => import('./image-crop-dialog.component').then(m => m.ImageCropDialogComponent),
      { data: { imageFile, aspectRatio: 1 } },
    );
  }
}
