/*
 * Shows a table of contents whose status change failed, with a translated reason for each. The
 * rows are worked out once from the dialog data, since the results don't change while it is open.
 * Closing it returns nothing that a caller needs.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatTableModule } from '@angular/material/table';
import { QuizBatchStatusUpdateResultDTO } from '@app/api/model/quiz-batch-status-update-result-dto';
import { TextKey } from '@app/core/language/text-key';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { REFUSALS, codedTitle } from './batch-status';

/** The contents whose status the server didn't change, and why. */
@Component({
  selector: 'trelva-module-error-list-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatTableModule,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      <p class="hint-box warning">{{ 'batch_editing_error_title' | translate }}</p>
      <table mat-table class="compact" [dataSource]="rows">
        <ng-container matColumnDef="content">
          <th *matHeaderCellDef mat-header-cell>{{ 'content' | translate }}</th>
          <td *matCellDef="let row" mat-cell>{{ row.name }}</td>
        </ng-container>
        <ng-container matColumnDef="reason">
          <th *matHeaderCellDef mat-header-cell>{{ 'reason' | translate }}</th>
          <td *matCellDef="let row" mat-cell>{{ row.reason | translate }}</td>
        </ng-container>
        <tr *matHeaderRowDef="columns" mat-header-row></tr>
        <tr *matRowDef="let row; columns: columns" mat-row></tr>
      </table>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton="filled" mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: 'td { width: 50%; padding-block: 8px; overflow-wrap: anywhere; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleErrorListDialogComponent extends BaseDialog<{
  /**
   * The title of the question asked before, so that the user sees which change this belongs to.
   */
  title: TextKey;
  /**
   * Each entry becomes a row; the caller must have left out the successful ones, as no status is
   * checked here.
   */
  errors: QuizBatchStatusUpdateResultDTO[];
}> {
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  /**
   * The names must match the matColumnDef names in the template, and their order is the order of
   * the columns. Header and rows both use it.
   */
  protected readonly columns = ['content', 'reason'];
  /**
   * A content "Knife care" with the id "K-12" and the code NOT_ALLOW_PLAY_TO_DRAFT shows both
   * names and the text for that code. Without a code the reason stays undefined and its cell
   * empty.
   */
  protected readonly rows = this.data.errors.map(({ externalId, title, errorCode }) => ({
    name: codedTitle(externalId, title),
    reason: errorCode && REFUSALS[errorCode],
  }));
}
