/*
 * Loads the dialog service and the dialog's component side by side, opens the dialog, and waits
 * for its result.
 */
import { ComponentType } from '@angular/cdk/portal';
import { Injectable, Injector, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { DialogConfig } from './dialog.service';

/** Opens dialogs whose code comes with their first opening, and answers what they close with. */
@Injectable({ providedIn: 'root' })
export class LazyDialogService {
  private readonly injector = inject(Injector);

  async open<Result, Data = unknown>(
    load: () => Promise<ComponentType<unknown>>,
    config?: DialogConfig<Data>,
  ): Promise<Result | undefined> {
    const [{ DialogService }, component] = await Promise.all([import('./dialog.service'), load()]);
    // Fetched by hand because the class is known only after the import.
    const dialog = this.injector.get(DialogService).open<unknown, Data, Result>(component, config);
    // Without the default, a dialog that ends without a value would reject the promise.
    return firstValueFrom(dialog.afterClosed(), { defaultValue: undefined });
  }
}
