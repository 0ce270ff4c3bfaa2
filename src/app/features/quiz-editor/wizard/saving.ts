import { DestroyRef, inject, signal } from '@angular/core';
import { PendingWork } from '@app/core/events/pending-work';
import { inSteps } from '@app/core/util/in-steps';
import {
  FailureText,
  SnackBarNotificationService,
} from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { notSaved } from '@app/shared/forms/not-saved';
import { firstValueFrom } from 'rxjs';

/** The save of a step: locked from the first click, and a notice when it fails. Make it where `inject()` works. */
export class Saving {
  private readonly notices = inject(SnackBarNotificationService);
  private readonly owner = inject(DestroyRef);
  private readonly work = inject(PendingWork);
  private readonly running = signal(false);

  readonly isRunning = this.running.asReadonly();

  /** True when it was saved and the user is still here to be led on. */
  async run(save: (left: AbortSignal) => Promise<unknown>, failureText?: FailureText): Promise<boolean> {
    if (this.isRunning()) {
      return false;
    }
    this.running.set(true);
    try {
      const answer = await firstValueFrom(this.work.track('save', inSteps(save)), { defaultValue: false });
      return answer !== false && !this.owner.destroyed;
    } catch (error) {
      this.notices.failure(error, failureText ?? notSaved);
      return false;
    } finally {
      this.running.set(false);
    }
  }
}
