import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { DialogService } from '../dialog/dialog.service';

/** Opens the feedback form: as a dialog, or on a phone as a page that leads back here. */
export function injectOpenFeedback(): () => void {
  const dialogs = inject(DialogService);
  const router = inject(Router);
  const isLarge = isLargeScreen();
  return () =>
    void (isLarge()
      ? dialogs.open(() => import('./feedback-dialog.component').then(m => m.FeedbackDialogComponent))
      : router.navigateByUrl('/account/my-profile/feedback', { state: { goBack: true } }));
}
