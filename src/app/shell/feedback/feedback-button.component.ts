/*
 * Shows a button that opens the feedback dialog, whose code is loaded on the first click and so
 * adds nothing to the start of the app.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';

@Component({
  selector: 'trelva-feedback-button',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <button type="button" aria-haspopup="dialog" (click)="openFeedbackDialog()">
      <trelva-svg-icon icon="general-feedback--medium" />
      {{ 'feedback' | translate }}
    </button>
  `,
  styleUrl: './feedback-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackButtonComponent {
  readonly #dialogs = inject(DialogService);

  protected openFeedbackDialog(): void {
    // Passes a loader instead of a component, and leaves the waiting to the dialog service. The
    // result is of no interest here, which `void` makes explicit.
    void this.#dialogs.open(() =>
      import('@app/shared/dialogs/feedback-dialog/feedback-dialog.component').then(
        m => m.FeedbackDialogComponent,
      ),
    );
  }
}
