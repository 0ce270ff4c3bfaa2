import { ComponentType } from '@angular/cdk/portal';
import { Injectable, inject } from '@angular/core';
import { MatDialog, MatDialogConfig, MatDialogRef } from '@angular/material/dialog';

export interface DialogConfig<Data> extends MatDialogConfig<Data> {
  /** "medium" is for lists and forms: 60 % of a large window, all of a small one. */
  size?: 'small' | 'medium';
}

/** Opens every dialog, so that all of them behave and look alike. */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly dialog = inject(MatDialog);

  open<Component, Data = unknown, Result = unknown>(
    component: ComponentType<Component>,
    { size = 'small', panelClass = [], ...config }: DialogConfig<Data> = {},
  ): MatDialogRef<Component, Result> {
    return this.dialog.open<Component, Data, Result>(component, {
      // The dialog itself takes the focus: no button is pressed by accident, and its title is read out.
      autoFocus: 'dialog',
      panelClass: [`dialog-${size}`, ...[panelClass].flat()],
      ...config,
    });
  }
}
