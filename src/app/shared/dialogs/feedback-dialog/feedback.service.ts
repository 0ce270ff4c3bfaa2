/*
 * Creates the feedback form and sends what was entered in it. send() uploads the pictures and
 * fetches the version side by side, and only when both are done posts the message with the media
 * ids and the device description.
 */
import { Injectable, inject } from '@angular/core';
import { FormBuilder, FormControl, FormGroup, Validators } from '@angular/forms';
import { FeedbackApiService } from '@app/api/feedback/feedback-api.service';
import { MediaApiService } from '@app/api/media/media-api.service';
import { VersionService } from '@app/core/start/version.service';
import { Observable, forkJoin, map, of, switchMap } from 'rxjs';
import { buildDeviceInfo } from './device-info';

export interface FeedbackForm {
  message: FormControl<string>;
  image: FormControl<File[]>;
}

/** What the feedback dialog and the feedback page of the account share. */
@Injectable({ providedIn: 'root' })
export class FeedbackService {
  readonly #feedbackApi = inject(FeedbackApiService);
  readonly #mediaApi = inject(MediaApiService);
  readonly #versions = inject(VersionService);
  /**
   * Non-nullable controls return to their initial value on reset, so the message stays a string
   * and the pictures a list.
   */
  readonly #forms = inject(FormBuilder).nonNullable;

  createForm(): FormGroup<FeedbackForm> {
    return this.#forms.group({
      message: ['', Validators.required],
      image: this.#forms.control<File[]>([]),
    });
  }

  /** Emits once when the feedback is stored; fails when any step does. */
  send({ message, image }: { message: string; image: File[] }): Observable<void> {
    // With no pictures, forkJoin of an empty list would complete without a value and the message
    // would never be posted; of([]) stands in for it. Results keep the order of the files.
    const uploads = image.map(file => this.#mediaApi.handleFileUploadUsingPOST(file));
    return forkJoin({
      attachedMedia: uploads.length ? forkJoin(uploads) : of([]),
      diagnosticInformation: this.#versions.getVersion().pipe(map(buildDeviceInfo)),
    }).pipe(
      switchMap(rest =>
        this.#feedbackApi.createMessageUsingPOST({
          message,
          attachedMedia: rest.attachedMedia.map(({ mediaUUID }) => ({ mediaUUID })),
          diagnosticInformation: rest.diagnosticInformation,
        }),
      ),
    );
  }
}
