import { ComponentType } from '@angular/cdk/portal';
import { Injector } from '@angular/core';
import type { MatDialogRef } from '@angular/material/dialog';
import type { DialogConfig } from '@app/shared/dialogs/dialog/dialog.service';

export const loadDialogs = () => import('@app/shared/dialogs/dialog/dialog.service');

/** Opens a dialog whose code is loaded now; that of all dialogs comes with the first one. */
export async function openDialog<Dialog, Data = unknown, Result = unknown>(
  injector: Injector,
  load: () => Promise<ComponentType<Dialog>>,
  config?: DialogConfig<Data>,
): Promise<MatDialogRef<Dialog, Result>> {
  const [component, { DialogService }] = await Promise.all([load(), loadDialogs()]);
  return injector.get(DialogService).open(component, config);
}
