import { Injectable, inject } from '@angular/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';

/** Opens a dialog for callers to whom dismissing it is a rejection. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly dialogs = inject(DialogService);

  openModal<Data, Result>(
    ...opening: Parameters<typeof this.dialogs.open<Data, Result>>
  ): { result: Promise<Result> } {
    const result = this.dialogs
      .open<Data, Result>(...opening)
      .then(answer => (answer === undefined ? Promise.reject(new Error('dismissed')) : answer));
    // Dismissing is no fault where nobody waits for the result.
    result.catch(() => undefined);
    return { result };
  }
}
