import { signal } from '@angular/core';
import { Observable } from 'rxjs';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { WithExport } from './report-export';

/** What the dialogs of `ReportExport.open` extend. Their template is a `<trelva-export-form>`. */
export abstract class ReportExportDialog<Data> extends BaseDialog<WithExport<Data>> {
  protected readonly isLoading = signal(false);

  /** The dialog waits from now on, until the file is there or the job has failed. */
  protected start(request: Observable<unknown>): void {
    // A double click may be faster than the button, which is disabled from now on.
    if (this.isLoading()) {
      return;
    }
    this.isLoading.set(true);
    this.data.reportExport.start(request, () => this.close());
  }
}
