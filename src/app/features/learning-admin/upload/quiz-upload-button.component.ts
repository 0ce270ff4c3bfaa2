/*
 * Offers a menu of package kinds, remembers the chosen one and then opens the browser's file
 * picker by clicking a hidden input. The picked file comes back in a later event that carries no
 * kind, so the kind waits in a field until the two go to the upload dialog together. Once the
 * dialog promise resolves, the parent is told through an output.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { UploadMode } from './package-upload';
import { QuizUploadDialogComponent, QuizUploadDialogData } from './quiz-upload-dialog.component';

/** Lets the user choose a kind of package and then its file. */
@Component({
  selector: 'trelva-quiz-upload-button',
  imports: [MatButton, OnFileChangeDirective, SvgIconComponent, TranslatePipe],
  template: `
    <button matButton type="button" aria-haspopup="menu" (click)="openMenu($event.currentTarget, field)">
      {{ 'Upload' | translate }} <trelva-svg-icon iconPositionEnd icon="dropdown--small" />
    </button>
    <input #field hidden type="file" accept=".zip" (trelvaOnFileChange)="upload($event.file)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizUploadButtonComponent {
  private readonly dialogs = inject(DialogService);
  private readonly menus = inject(MenuService);

  readonly isXapiEnabled = input(false);
  /**
   * Carries no value, so a listener cannot tell a finished import from a cancelled or failed one.
   */
  readonly closedDialog = output();

  private mode: UploadMode = 'general';

  protected openMenu(button: EventTarget | null, field: HTMLInputElement): void {
    const entry = (text: TextKey, mode: UploadMode): MenuEntry => ({
      text,
      // Stores the kind before the picker opens, because upload() reads it when the file arrives.
      run: () => {
        this.mode = mode;
        field.click();
      },
    });
    // With isXapiEnabled false the spread adds an empty array and the menu has two entries; with
    // true it has three, xapi in the middle.
    void this.menus.open(button, [
      entry('quiz_upload_zip', 'general'),
      ...(this.isXapiEnabled() ? [entry('quiz_upload_xapi_zip', 'xapi')] : []),
      entry('quiz_upload_html_zip', 'html'),
    ]);
  }

  protected async upload(file: File): Promise<void> {
    const data: QuizUploadDialogData = { file, mode: this.mode, successMsg: 'quiz_upload_xapi_success' };
    await this.dialogs.open(QuizUploadDialogComponent, { data });
    this.closedDialog.emit();
  }
}
