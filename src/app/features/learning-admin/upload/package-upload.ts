/*
 * Uploads a package and reports on it in two separate streams. startUpload() turns HTTP events
 * into a progress that ends with the server's response, which says nothing yet about the import.
 * awaitImportResult() listens on the event bus for the message of the same mode and brings its
 * payload into one shape. The mode picks the endpoint, the message and the way errors are read.
 */
import { HttpEvent, HttpEventType } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { ImportErrorRow, MessageDTO } from '@app/api/model/message-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { TextKey } from '@app/core/language/text-key';
import { isOutOfReach } from '@app/core/session/token-refresh.service';
import { Observable, catchError, map, of, scan, tap, throwError } from 'rxjs';

/**
 * A new mode needs an entry in IMPORT_MESSAGES and a case in send().
 */
export type UploadMode = 'general' | 'xapi' | 'html' | 'course';

export interface UploadStatus {
  /** In whole percent. */
  progress: number;
  /** "UNANSWERED": all of it went out, but no answer came, so that it may be imported all the same. */
  status: 'PENDING' | 'IN_PROGRESS' | 'DONE' | 'UNANSWERED';
}

export const NOTHING_SENT: UploadStatus = { progress: 0, status: 'PENDING' };

export interface ImportResult {
  status: string;
  errors: ImportErrorRow[];
}

const IMPORT_MESSAGES = {
  general: 'LEARNING_CONTENT_IMPORT_FINISHED',
  xapi: 'XAPI_QUIZ_IMPORT_FINISHED',
  html: 'HTML_QUIZ_IMPORT_FINISHED',
  course: 'LEARNING_COURSE_IMPORT_FINISHED',
} as const;

/** The import of an xAPI or HTML package tells its one problem by its status. */
const PACKAGE_PROBLEMS: Record<string, TextKey> = {
  ERROR_TINCAN_XML_MISSING: 'quiz_upload_xapi_error_tincan',
  ERROR_INVALID_TINCAN_XML: 'quiz_upload_xapi_error_tincan',
  ERROR_INDEX_HTML_MISSING: 'quiz_upload_html_error_index',
};

export function toUploadStatus(before: UploadStatus, event: HttpEvent<unknown>): UploadStatus {
  if (event.type === HttpEventType.UploadProgress) {
    // 50 of 200 bytes give 25; without a known total the last progress stays.
    const progress = event.total ? Math.round((100 * event.loaded) / event.total) : before.progress;
    return { progress, status: 'IN_PROGRESS' };
  }
  // Other events, such as the one for a request just sent, change nothing. The response sets 100
  // even if no total was ever known.
  return event.type === HttpEventType.Response ? { progress: 100, status: 'DONE' } : before;
}

/**
 * General and course imports bring their own error rows, which pass through unchanged. For a
 * failed xAPI or HTML package one row is made from the status; a missing status counts as "ERROR",
 * which has no text of its own and gets the general one.
 */
function toImportResult(mode: UploadMode, { status = 'ERROR', errors = [] }: MessageDTO): ImportResult {
  if (mode === 'general' || mode === 'course' || status === 'SUCCESSFUL') {
    return { status, errors };
  }
  return {
    status,
    errors: [{ filename: '', error: PACKAGE_PROBLEMS[status] ?? 'quiz_upload_error_general' }],
  };
}

/** A package goes up by request; the server imports it afterwards and tells the outcome over the socket. */
@Injectable({ providedIn: 'root' })
export class PackageUploadService {
  private readonly quizzesApi = inject(QuizManagementApiService);
  private readonly learningApi = inject(LearningApiService);
  private readonly bus = inject(EventBusService);

  startUpload(mode: UploadMode, file: File): Observable<UploadStatus> {
    // Kept outside the stream, because catchError() receives only the failure and not the last
    // status.
    let latest = NOTHING_SENT;
    // A lost connection after 100 percent becomes a last value, "UNANSWERED"; any other failure
    // goes on to the subscriber as an error.
    return this.send(mode, file).pipe(
      scan(toUploadStatus, NOTHING_SENT),
      tap(status => (latest = status)),
      catchError((failure: unknown) =>
        latest.progress === 100 && isOutOfReach(failure)
          ? of({ ...latest, status: 'UNANSWERED' as const })
          : throwError(() => failure),
      ),
    );
  }

  /** Call it where `inject()` works. */
  awaitImportResult(mode: UploadMode): Observable<ImportResult> {
    return this.bus.on(IMPORT_MESSAGES[mode]).pipe(
      ofCurrentAccount(),
      map(({ payload }) => toImportResult(mode, payload)),
    );
  }

  private send(mode: UploadMode, file: File): Observable<HttpEvent<unknown>> {
    // Each call asks for "events" with progress reports; with the plain body toUploadStatus()
    // would have nothing to work on.
    switch (mode) {
      case 'general':
        return this.quizzesApi.uploadLearningContentUsingPOST(file, 'events', true);
      case 'xapi':
        return this.quizzesApi.uploadXAPIUsingPOST(file, 'events', true);
      case 'html':
        return this.quizzesApi.uploadHTMLUsingPOST(file, 'events', true);
      case 'course': {
        // The browser's own time zone, sent only with courses.
        const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
        return this.learningApi.uploadLearningCourseUsingPOST(file, timeZone, 'events', true);
      }
    }
  }
}
