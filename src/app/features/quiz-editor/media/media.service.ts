import { Injectable, inject } from '@angular/core';
import { clientConfig } from '@app/core/start/client-config';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { MediaConfig } from '@app/core/util/app-config';

const megabytes = (bytes: number) => `${bytes / 1_048_576} MB`;

/** Holds the files of the quiz editor to their largest size. */
@Injectable({ providedIn: 'root' })
export class MediaService {
  private readonly notices = inject(SnackBarNotificationService);
  private readonly imageLimit = inject(clientConfig).tempImageMaxUploadSize || MediaConfig.imageMaxUploadSize;

  /** The file, or nothing when it is too large. */
  validateBySize(file: File, silent = false): File | undefined {
    const isImage = file.type.includes('image/');
    const limit = isImage ? this.imageLimit : MediaConfig.maxUploadSize;
    if (file.size <= limit) {
      return file;
    }
    if (!silent && isImage) {
      this.notices.warning('error_image_upload_too_big', { imageSize: megabytes(limit) });
    } else if (!silent) {
      this.notices.warning('error_upload_too_big', { size: megabytes(limit) });
    }
    return undefined;
  }

  validateAndFilterBySize(files: readonly File[], silent = false): File[] {
    return files.filter(file => this.validateBySize(file, silent));
  }
}
