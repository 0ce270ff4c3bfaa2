import { Directive, inject, input, signal } from '@angular/core';
import { notSaved } from '@app/shared/forms/not-saved';
import { ObservableInput, defer, finalize } from 'rxjs';
import {
  FailureText,
  SnackBarNotificationService,
} from './snack-bar-notification/snack-bar-notification.service';

/**
 * A button that starts something and shows that it runs: `<button matButton [trelvaAsyncClick]="publish">`.
 * Until it has ended, further clicks do nothing. An error that the action leaves to the button becomes a
 * notice.
 */
@Directive({
  selector: 'button[trelvaAsyncClick]',
  host: {
    '(click)': 'run()',
    '[class.busy]': 'isRunning()',
    '[attr.aria-busy]': 'isRunning() || null',
    '[attr.aria-disabled]': 'isRunning() || null',
  },
})
export class AsyncClickDirective {
  private readonly notices = inject(SnackBarNotificationService);

  /** Goes on when the button disappears: what the user started is carried out. */
  readonly action = input.required<() => ObservableInput<unknown>>({ alias: 'trelvaAsyncClick' });
  readonly errorMessage = input<FailureText>(notSaved);

  protected readonly isRunning = signal(false);

  protected run(): void {
    if (this.isRunning()) {
      return;
    }
    this.isRunning.set(true);
    defer(this.action())
      .pipe(finalize(() => this.isRunning.set(false)))
      .subscribe({
        error: error => this.notices.failure(error, this.errorMessage()),
      });
  }
}
