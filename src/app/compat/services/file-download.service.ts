/*
 * Fetches a file's bytes through `HttpClient` and offers them for saving under the caller's name.
 * The Blob takes the caller's `mime`, whatever type the server's answer states.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { saveFile } from '@app/shared/files/file/save-file';

@Injectable({ providedIn: 'root' })
export class FileDownloadService {
  private readonly http = inject(HttpClient);

  /** Saves nothing, and says nothing, when the file can't be had. */
  downloadFile({ url, name, mime }: { url: string; name: string; mime: string }): void {
    this.http.get(url, { responseType: 'arraybuffer' }).subscribe({
      next: bytes => saveFile(new Blob([bytes], { type: mime }), name),
      error: () => undefined,
    });
  }
}
