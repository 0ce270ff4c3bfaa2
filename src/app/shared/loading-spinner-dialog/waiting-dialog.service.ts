import { Injectable, inject } from '@angular/core';
import { Observable, filter, finalize, takeUntil } from 'rxjs';
import { DialogService } from '../dialog/dialog.service';
import { LoadingSpinnerDialogComponent, LoadingSpinnerDialogData } from './loading-spinner-dialog.component';

/** For exports and other requests that take long. */
@Injectable({ providedIn: 'root' })
export class WaitingDialogService {
  private readonly dialogs = inject(DialogService);

  /**
   * The same request, behind a dialog that lasts until it has ended. When the user cancels, the request
   * is abandoned and completes without an answer.
   */
  waitFor<Answer>(
    request: Observable<Answer>,
    data: LoadingSpinnerDialogData = { title: 'export_data', message: 'preparing_for_download' },
  ): Observable<Answer> {
    return new Observable(subscriber => {
      const dialog = this.dialogs.open<LoadingSpinnerDialogComponent, LoadingSpinnerDialogData, true | ''>(
        LoadingSpinnerDialogComponent,
        { data, disableClose: true },
      );
      const isCancelled = dialog.beforeClosed().pipe(filter(result => result !== true));
      return request
        .pipe(
          takeUntil(isCancelled),
          finalize(() => dialog.close(true)),
        )
        .subscribe(subscriber);
    });
  }
}
