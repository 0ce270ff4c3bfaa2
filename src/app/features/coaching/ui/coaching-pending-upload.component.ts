/*
 * Shows the title of a file being uploaded, with a spinner and a cancel button, and takes the
 * keyboard focus when it appears. It knows nothing of the upload itself: the parent passes the
 * title and reacts to the cancel event.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  inject,
  input,
  output,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-coaching-pending-upload',
  imports: [LoadingSpinnerComponent, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-loading-spinner hideText />
    <div role="status">
      <h3 class="ellipsis">{{ title() }}</h3>
      <p class="details">{{ 'uploading_the_file' | translate }}</p>
    </div>
    <button matIconButton [attr.aria-label]="'cancel' | translate" (click)="cancelUpload.emit()">
      <trelva-svg-icon icon="close--medium" />
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr) auto;
      align-items: center;
      gap: 16px;
      outline: none;
    }
  `,
  host: { class: 'card', tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingPendingUploadComponent {
  readonly title = input.required<string>();
  /**
   * Carries no value and changes nothing here; the card stays until the parent removes it.
   */
  readonly cancelUpload = output();

  constructor() {
    // The button that had the keyboard is hidden with the form.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Waits for the render, because an element outside the document can't take focus. The host's
    // tabindex of -1 makes it focusable by script without adding a tab stop.
    afterNextRender(() => host.focus());
  }
}
