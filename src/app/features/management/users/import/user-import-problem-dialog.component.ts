/*
 * Lists the rows that the server objected to, either in the preview, as errors or warnings, or
 * after the import, as those that failed. The class adds just its columns: the data decides what
 * is shown, and `runUserImport` what follows from the way it closes.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { UserImportRowResultDTO } from '@app/api/model/user-import-row-result-dto';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ImportColumn, ImportTableComponent } from './import-table.component';

export interface UserImportProblemDialogData {
  /**
   * After an error `runUserImport` ends whatever the result; after a warning it goes on only with
   * true.
   */
  type: 'error' | 'warning';
  problemRows: UserImportRowResultDTO[];
  /** The other rows of the file were imported. */
  hasImported?: boolean;
}

/** What is wrong with a file. Closes with true when the user goes on in spite of warnings. */
@Component({
  selector: 'trelva-user-import-problem-dialog',
  imports: [
    DialogTitleComponent,
    ImportTableComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  templateUrl: './user-import-problem-dialog.component.html',
  styles: `
    .two-lines {
      display: -webkit-box;
      white-space: normal;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserImportProblemDialogComponent extends BaseDialog<UserImportProblemDialogData, true> {
  static override readonly config: DialogConfig = { size: 'medium' };

  /**
   * The widths add up to 788 pixels, the least that the table asks for; further room is shared in
   * the same proportions.
   */
  protected readonly columns: ImportColumn[] = [
    { title: 'type', width: 120 },
    { title: 'user_import_result_row', width: 68 },
    { title: 'user_import_result_column', width: 140 },
    { title: 'problem', width: 250 },
    { title: 'user_import_result_details', width: 210 },
  ];
}
