import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-video-conference-import-button',
  imports: [MatButton, OnFileChangeDirective, SvgIconComponent, TranslatePipe],
  template: `
    <button matButton="filled" type="button" (click)="picker.click()">
      <trelva-svg-icon icon="upload--medium" size="small" /> {{ 'import' | translate }}
    </button>
    <input
      #picker
      hidden
      type="file"
      accept=".csv, .xlsx"
      (trelvaOnFileChange)="selectedFile.emit($event.file)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoConferenceImportButtonComponent {
  readonly selectedFile = output<File>();
}
