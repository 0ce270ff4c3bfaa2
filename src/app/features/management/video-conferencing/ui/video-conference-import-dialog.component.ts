import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { UserImportRowResultDTO } from '@app/api/model/user-import-row-result-dto';
import { TovikChatLicensingApiService } from '@app/api/tovik-chat-licensing/tovik-chat-licensing-api.service';
import { TextKey } from '@app/core/language/text-key';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import { spreadsheetFormat } from '../../data/spreadsheet-format';
import { ImportColumn, ImportTableComponent } from '../../users/import/import-table.component';

interface Outcome {
  message: TextKey;
  isSuccess?: boolean;
  rows?: UserImportRowResultDTO[];
}

const UNREADABLE: Outcome = { message: 'import_user_server_error' };

function outcomeOf(rows: UserImportRowResultDTO[]): Outcome {
  const problems = rows.filter(({ status }) => status !== 'SUCCESS');
  if (problems.length) {
    // What has to be mended stands first, however long the file is.
    return {
      message: 'data_submitted_error',
      rows: [...problems, ...rows.filter(({ status }) => status === 'SUCCESS')],
    };
  }
  return rows.length ? { message: 'data_submitted_successfully', isSuccess: true } : UNREADABLE;
}

/** Imports a list of hosts, and tells how that went. */
@Component({
  selector: 'trelva-video-conference-import-dialog',
  imports: [
    DialogTitleComponent,
    ImportTableComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="user_import_title" />
    <mat-dialog-content>
      <div aria-live="polite">
        @if (outcome(); as outcome) {
          <p>{{ outcome.message | translate }}</p>
        } @else {
          <trelva-loading-spinner />
        }
      </div>
      @if (outcome()?.rows; as rows) {
        <trelva-import-table labelText="user_import_title" [columns]="columns" [lines]="4" [rows]="rows">
          <ng-template let-row>
            <span role="cell">{{ row.rowNumber ?? '-' }}</span>
            <span role="cell">{{ row.columnName || '-' }}</span>
            <span role="cell" class="row-name" [title]="row.status | translate">{{
              row.status | translate
            }}</span>
            <span role="cell" [attr.title]="row.details">{{ row.details || '-' }}</span>
          </ng-template>
        </trelva-import-table>
      }
    </mat-dialog-content>
    @if (outcome(); as outcome) {
      <mat-dialog-actions>
        <button matButton="filled" mat-dialog-close>
          {{ (outcome.isSuccess ? 'done' : 'close') | translate }}
        </button>
      </mat-dialog-actions>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoConferenceImportDialogComponent extends BaseDialog<File> {
  static override readonly config: DialogConfig = { size: 'medium', closeOnNavigation: false };

  protected readonly columns: ImportColumn[] = [
    { title: 'user_import_result_row', width: 68 },
    { title: 'user_import_result_column', width: 120 },
    { title: 'problem', width: 250 },
    { title: 'user_import_result_details', width: 250 },
  ];
  protected readonly outcome = toSignal(
    inject(TovikChatLicensingApiService)
      .importTovikChatUsersUsingPOST(this.data, spreadsheetFormat(this.data))
      .pipe(
        map(outcomeOf),
        catchError(() => of(UNREADABLE)),
      ),
  );

  constructor() {
    super();
    // A stray click or "back" would hide which rows failed.
    effect(() => this.setLocked(!this.outcome()));
    this.closeOnBackUnless(() => !this.outcome());
  }
}
