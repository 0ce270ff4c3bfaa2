/*
 * Answers whether files may be attached, by their size and by the ending of their name, and
 * fetches a file in the way that suits the platform. The checks keep no state and only return an
 * answer, so callers may run them in any order and must act on the result themselves. The check of
 * the total shows its notice each time it fails; those with a `showError` parameter stay silent
 * unless asked.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { getPlatform } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { TextKey } from '@app/core/language/text-key';
import { saveFile } from './save-file';

/** The company's largest single files, in bytes; without a limit every size passes. */
export interface UploadLimits {
  maxImageUploadSizeBytes?: number;
  maxFileUploadSizeBytes?: number;
}

const IMAGE_ENDINGS = '.jpg, .png, .jpeg, .webp, .gif';

/**
 * Goes by the media type, where isImageFile() goes by the name. Null, undefined and '' give false.
 */
export function isImageMimeType(mime: string | null | undefined): boolean {
  return !!mime?.startsWith('image/');
}

/** Decides which files may be attached, and brings files to the user's device. */
@Injectable({ providedIn: 'root' })
export class FileService {
  private readonly http = inject(HttpClient);
  private readonly plugins = inject(ShellPluginsService);
  private readonly notices = inject(SnackBarNotificationService);

  isFilesExceedSubmissionLimit(files: readonly { size?: number }[], limit: number | undefined): boolean {
    // A file of unknown size counts as 0 bytes.
    const total = files.reduce((sum, { size }) => sum + (size ?? 0), 0);
    // Compared with undefined on purpose: a limit of 0 is a real limit, which any content exceeds.
    const isExceeding = limit !== undefined && total > limit;
    if (isExceeding) {
      this.showLimit('error_files_submit_exceed_limit', limit);
    }
    return isExceeding;
  }

  /**
   * True means that the file is too large, whereas true from isFileTypeValid() means that it may
   * pass.
   */
  isFileExceedUploadLimit(size: number, isImage: boolean, limits: UploadLimits, showError = false): boolean {
    const limit = isImage ? limits.maxImageUploadSizeBytes : limits.maxFileUploadSizeBytes;
    const isExceeding = limit !== undefined && size > limit;
    if (isExceeding && showError) {
      this.showLimit(isImage ? 'error_image_upload_exceed_limit' : 'error_file_upload_exceed_limit', limit);
    }
    return isExceeding;
  }

  isFileEmpty(file: File, showError = false): boolean {
    if (!file.size && showError) {
      this.notices.error('file_empty');
    }
    return !file.size;
  }

  /** `acceptFileTypes` lists file-name endings: ".pdf, .docx". */
  isFileTypeValid(hasSeveral: boolean, file: File, acceptFileTypes: string, showError = false): boolean {
    const isValid = endsWithOneOf(file.name, acceptFileTypes);
    if (!isValid && showError) {
      const message = hasSeveral ? 'multiple_invalid_file_format' : 'invalid_file_format';
      this.notices.error(message);
    }
    return isValid;
  }

  isImageFile(fileName: string): boolean {
    return endsWithOneOf(fileName, IMAGE_ENDINGS);
  }

  /**
   * Returns at once; failures of all three ways end in a notice. On iOS only the address is handed
   * over, so `fileName` has no effect there.
   */
  download(url: string, fileName: string): void {
    const platform = getPlatform();
    if (platform === 'android') {
      this.plugins
        .getDocumentHandler()
        .downloadAndOpen({ url, filename: fileName })
        .catch((error: unknown) => this.notices.failure(error));
    } else if (platform === 'ios') {
      this.plugins
        .getBrowser()
        .open({ url })
        .catch((error: unknown) => this.notices.failure(error));
    } else {
      // The whole file is held in memory before it is saved. On an error saveFile() is not
      // reached.
      this.http.get(url, { responseType: 'blob' }).subscribe({
        next: file => saveFile(file, fileName),
        error: error => this.notices.failure(error),
      });
    }
  }

  private showLimit(key: TextKey, bytes: number): void {
    // Counts 1024 bytes to the KB, so 1,500,000 bytes read "1.43 MB".
    const size = `${(bytes / 1024 / 1024).toFixed(2)} MB`;
    this.notices.error(key, { size });
  }
}

/**
 * Only the name is put into lower case, so the endings must be given that way.
 */
function endsWithOneOf(fileName: string, endings: string): boolean {
  const name = fileName.toLowerCase();
  // Empty pieces are skipped because every string ends with ''. An empty list therefore accepts no
  // file at all.
  return endings
    .split(',')
    .map(ending => ending.trim())
    .some(ending => ending && name.endsWith(ending));
}
