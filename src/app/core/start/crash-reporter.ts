import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { environment } from '@environment';
import { getPlatform } from '@app/core/mobile/platform';
import { settings } from '@app/core/start/settings';
import { ReloadOfferService } from './reload-offer.service';

/** Writes uncaught errors to the console and, in production, to the crash reports. */
@Injectable({ providedIn: 'root' })
export class CrashReporter extends ErrorHandler {
  private readonly injector = inject(Injector);
  private readonly address = environment.production ? settings.crashReports[getPlatform()] : '';
  // Loaded beside the first page, not before it: what happens meanwhile waits here.
  private readonly sender = this.address
    ? import('./crash-report-sender')
        .then(({ startCrashReports }) => startCrashReports(this.address))
        // Left failed, every report would be the next error to report.
        .catch((error: unknown) => console.warn(error))
    : undefined;

  override handleError(error: unknown): void {
    super.handleError(error);
    void this.sender?.then(sender => sender?.captureException(error));
    void this.injector.get(ReloadOfferService).offerAfter(error);
  }

  /** Goes with every later report. */
  setTag(name: string, value: string): void {
    void this.sender?.then(sender => sender?.setTag(name, value));
  }
}
