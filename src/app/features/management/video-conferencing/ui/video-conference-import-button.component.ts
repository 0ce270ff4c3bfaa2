import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-video-conference-import-button',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    <button matButton="filled" type="button" (click)="picker.click()">
      <trelva-svg-icon icon="upload--medium" size="small" /> {{ 'import' | translate }}
    </button>
    <input #picker hidden type="file" accept=".csv, .xlsx" (change)="take(picker)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoConferenceImportButtonComponent {
  readonly selectedFile = output<File>();

  protected take(picker: HTMLInputElement): void {
    const file = picker.files?.[0];
    // So that the same file can be chosen again once it is mended.
    picker.value = '';
    if (file) {
      this.selectedFile.emit(file);
    }
  }
}
