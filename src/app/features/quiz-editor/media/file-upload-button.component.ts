import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** A button that opens the file chooser. */
@Component({
  selector: 'trelva-file-upload-button',
  imports: [MatButton, OnFileChangeDirective, SvgIconComponent],
  template: `
    <button matButton="outlined" type="button" [disabled]="disabled()" (click)="chooser.click()">
      <trelva-svg-icon icon="upload--medium" size="small" />
      <span class="ellipsis">{{ btnText() }}</span>
    </button>
    <input
      #chooser
      type="file"
      hidden
      [accept]="accept()"
      [disabled]="disabled()"
      (trelvaOnFileChange)="fileChanged.emit($event.file)"
    />
  `,
  styles: `
    :host {
      display: flex;
      min-width: 0;
    }

    button ::ng-deep .mdc-button__label {
      min-width: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileUploadButtonComponent {
  readonly accept = input.required<string>();
  /** Already translated. */
  readonly btnText = input.required<string>();
  readonly disabled = input(false);

  readonly fileChanged = output<File>();
}
