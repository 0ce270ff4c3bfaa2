/*
 * Shows a styled button in place of the browser's own file input. A click on it is passed on to
 * the hidden input, whose change event runs take(), and that emits the chosen file.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** A button that opens the file chooser. */
@Component({
  selector: 'trelva-file-upload-button',
  imports: [MatButton, SvgIconComponent],
  template: `
    <button matButton="outlined" type="button" [disabled]="disabled()" (click)="chooser.click()">
      <trelva-svg-icon icon="upload--medium" size="small" />
      {{ btnText() }}
    </button>
    <input #chooser type="file" hidden [accept]="accept()" [disabled]="disabled()" (change)="take(chooser)" />
  `,
  styles: `
    :host {
      display: flex;
      min-width: 0;
    }

    button ::ng-deep .mdc-button__label {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileUploadButtonComponent {
  /**
   * Browsers treat this as a hint and let people pick other types, so a receiver still has to
   * check the file.
   */
  readonly accept = input.required<string>();
  /** Already translated. */
  readonly btnText = input.required<string>();
  readonly disabled = input(false);

  readonly fileChanged = output<File>();

  protected take(chooser: HTMLInputElement): void {
    // Read before the value is cleared, since clearing also empties the list of files.
    const file = chooser.files?.[0];
    // The same file may be chosen again.
    chooser.value = '';
    // Without a choice nothing is emitted.
    if (file) {
      this.fileChanged.emit(file);
    }
  }
}
