import { ChangeDetectionStrategy, Component, Injector, inject } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { openDialog } from '../open-dialog';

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
  readonly #injector = inject(Injector);

  protected openFeedbackDialog(): void {
    void openDialog(
      this.#injector,
      () =>
        import('@app/shared/dialogs/feedback-dialog/feedback-dialog.component').then(
          m => m.FeedbackDialogComponent,
        ),
      { size: 'medium', autoFocus: 'textarea' },
    );
  }
}
