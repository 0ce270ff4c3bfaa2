import { ComponentType } from '@angular/cdk/portal';
import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { DialogConfig } from './dialog.service';

/** Opens dialogs whose code comes with their first opening, and answers what they close with. */
@Injectable({ providedIn: 'root' })
export class LazyDialogService {
  private readonly injector = inject(Injector);
  private readonly errors = inject(ErrorHandler);

  async open<Result, Data = unknown>(
    load: () => Promise<ComponentType<unknown>>,
    config?: DialogConfig<Data>,
  ): Promise<Result | undefined> {
    const loaded = await Promise.all([import('./dialog.service'), load()]).catch((error: unknown) =>
      this.errors.handleError(error),
    );
    if (!loaded) {
      return undefined; // As if it had been closed: the button that asked can be pressed again.
    }
    const [{ DialogService }, component] = loaded;
    const dialog = this.injector.get(DialogService).open<unknown, Data, Result>(component, config);
    return firstValueFrom(dialog.afterClosed(), { defaultValue: undefined });
  }
}
