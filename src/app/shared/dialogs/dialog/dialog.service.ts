import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { PendingWork } from '@app/core/events/pending-work';
import { NEVER, Observable, Subscription, firstValueFrom, take } from 'rxjs';
import type { BaseDialog, DialogConfig } from './base-dialog';

type DialogClass<Data, Result> = (new () => BaseDialog<Data, Result>) &
  Pick<typeof BaseDialog, 'config' | 'host'>;

interface Opening extends DialogConfig {
  /** Closes the dialog from outside, without an answer. */
  until?: Observable<unknown>;
}

/** `data` may be left out only where the dialog does without. */
type OpeningWith<Data> = undefined extends Data
  ? [opening?: Opening & { data?: Data }]
  : [opening: Opening & { data: Data }];

/** Opens every dialog, so that all of them behave and look alike. */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly injector = inject(Injector);
  private readonly errors = inject(ErrorHandler);
  private readonly work = inject(PendingWork);
  /** The class of each dialog on screen. */
  private readonly shown: unknown[] = [];

  /**
   * Answers what the dialog closes with, and undefined when it is only closed.
   *
   *     const day = await this.dialogs.open(DayDialogComponent, { data: { earliest } });
   *
   * A dialog that few users open comes with its first opening:
   * `open(() => import('./day-dialog.component').then(m => m.DayDialogComponent), { data })`.
   */
  async open<Data, Result>(
    dialog: DialogClass<Data, Result> | (() => Promise<DialogClass<Data, Result>>),
    ...[opening]: OpeningWith<NoInfer<Data>>
  ): Promise<Result | undefined> {
    const { until = NEVER, ...config }: Opening = opening ?? {};
    const ending = new Subscription();
    ending.add(until.pipe(take(1)).subscribe(() => ending.unsubscribe()));
    try {
      const shownBefore = [...this.shown];
      const component = 'host' in dialog ? dialog : await this.load(dialog);
      // A second click while the code was on its way opens no second dialog.
      const isDouble = this.shown.includes(component) && !shownBefore.includes(component);
      return component && !isDouble && !ending.closed
        ? await this.show(component, config, ending)
        : undefined;
    } finally {
      ending.unsubscribe();
    }
  }

  private async load<Class>(load: () => Promise<Class>): Promise<Class | undefined> {
    try {
      return await load();
    } catch (error) {
      this.errors.handleError(error);
      return undefined; // As if it had been closed: the button that asked can be pressed again.
    }
  }

  private async show<Data, Result>(
    component: DialogClass<Data, Result>,
    given: DialogConfig,
    ending: Subscription,
  ): Promise<Result | undefined> {
    const { size = 'small', panelClass = [], ...config } = { ...component.config, ...given };
    const dialog = this.injector.get(component.host).open<unknown, unknown, Result | ''>(component, {
      // The dialog itself takes the focus: no button is pressed by accident, and its title is read out.
      autoFocus: 'dialog',
      panelClass: [`dialog-${size}`, ...[panelClass].flat()],
      ...config,
    });
    const close = () => dialog.close();
    ending.add(close);
    this.shown.push(component);
    // From then on the user's answer stands, whatever happens while the dialog fades.
    dialog.beforeClosed().subscribe(() => ending.remove(close));
    const result = await firstValueFrom(this.work.ask(dialog.afterClosed()), { defaultValue: undefined });
    this.shown.splice(this.shown.indexOf(component), 1);
    // That is what a bare `mat-dialog-close` closes with.
    return result === '' ? undefined : result;
  }
}
