import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NEVER, Observable, Subject, concat, takeUntil } from 'rxjs';
import { ForwardedMessageType, ReceivedMessage } from '@app/core/events/bus-event';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { isOutOfReach } from '@app/core/session/token-refresh.service';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { WaitingDialogService } from '@app/shared/feedback/loading-spinner-dialog/waiting-dialog.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { FileService } from '@app/shared/files/file/file.service';

export type ExportFinishedMessage = Pick<
  ReceivedMessage,
  'status' | 'url' | 'courseId' | 'moduleId' | 'learningContentId'
>;

export interface ReportExportOptions {
  messageType: Extract<ForwardedMessageType, `${string}_EXPORT_FINISHED`>;
  /** Whether a message is about the course, module or content on screen. */
  isOwn?: (message: ExportFinishedMessage) => boolean;
  /** The file's name without its ending; nothing while the page has yet to learn it. */
  name: () => string | undefined;
}

/** What the dialog of an export gets beside its own data. */
export type WithExport<Data> = Data & { reportExport: ReportExport };

/**
 * The export of a report page: a job on the server, whose file is announced over the socket and saved
 * for as long as the page is open. Make it where `inject()` works:
 *
 *     readonly export = new ReportExport({ messageType, isOwn: m => m.courseId === this.id(), name: this.title });
 *     this.export.open(CourseExportDialogComponent, { courseId, … });
 */
export class ReportExport {
  private readonly dialogs = inject(DialogService);
  private readonly waiting = inject(WaitingDialogService);
  private readonly files = inject(FileService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly ended = new Subject<void>();
  /** Those that this page has or may have started, and whose end it hasn't seen. */
  private readonly jobs = new Set<object>();

  constructor(private readonly options: ReportExportOptions) {
    inject(EventBusService)
      .on(options.messageType)
      .pipe(ofCurrentAccount(), takeUntilDestroyed())
      .subscribe(({ payload }) => {
        if (options.isOwn?.(payload) ?? true) {
          this.finish(payload);
        }
      });
    inject(DestroyRef).onDestroy(() => this.ended.next());
  }

  /** Opens a dialog that starts the job itself (see `ReportExportDialog`) and closes it when the job ends. */
  open<Data>(
    dialog: (new () => BaseDialog<WithExport<Data>>) & Pick<typeof BaseDialog, 'config' | 'host'>,
    data: NoInfer<Data>,
  ): void {
    void this.dialogs.open<WithExport<unknown>, void>(dialog, {
      data: { ...data, reportExport: this },
      until: this.ended,
    });
  }

  /** Starts the job. It runs on when its dialog is closed. */
  start(request: Observable<unknown>, failed?: () => void): void {
    const job = {};
    this.jobs.add(job);
    request.subscribe({
      error: (failure: unknown) => {
        // The file may have come although the answer was lost, or may come yet.
        if (this.jobs.has(job)) {
          if (isRefusal(failure)) {
            this.jobs.delete(job);
          }
          this.notices.failure(failure);
          failed?.();
        }
      },
    });
  }

  /** Starts the job behind the waiting dialog; closing that abandons a request that has no answer yet. */
  startAndWait(request: Observable<unknown>): void {
    this.start(this.waiting.waitFor(concat(request, NEVER).pipe(takeUntil(this.ended))));
  }

  /** The message doesn't name the job, and reaches every tab: one that waits for none leaves it to the others. */
  private finish({ status, url }: ExportFinishedMessage): void {
    const [job] = this.jobs;
    if (!job) {
      return;
    }
    this.jobs.delete(job);
    this.ended.next();
    if (status === 'SUCCESSFUL' && url) {
      this.files.download(url, `${this.options.name() ?? ''}.xlsx`);
    } else {
      this.notices.error('server_error');
    }
  }
}

/** Without one, the server may have begun the job. */
const isRefusal = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && failure.status >= 400 && !isOutOfReach(failure);
