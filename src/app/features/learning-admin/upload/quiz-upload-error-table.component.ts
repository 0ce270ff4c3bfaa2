/*
 * Shows the problems of a package as a table whose columns depend on the kind of package. The mode
 * picks the columns, and the rows come straight from the given errors. For the last column
 * problemOf() chooses between the server's own message and its code, and the translate pipe turns
 * the result into text.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatTableModule } from '@angular/material/table';
import { ImportErrorRow } from '@app/api/model/message-dto';
import { UiText, plainText } from '@app/core/language/text-key';
import { PhoneRowsDirective } from '@app/shared/lists/phone-rows/phone-rows.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { UploadMode } from './package-upload';

/** The server's codes that are keys of texts as well. Any other shows as it came. */
type ExplainedCode =
  | 'ERROR_EXTRACTION_FAILED'
  | 'ERROR_FILE_UPLOAD_FAILED'
  | 'ERROR_MISSING_FILE'
  | 'ERROR_INVALID_FILE_LINK'
  | 'ERROR_MISSING_HEADER'
  | 'ERROR_INVALID_HEADER'
  | 'ERROR_MISSING_MANDATORY_VALUE'
  | 'ERROR_INVALID_VALUE'
  | 'ERROR_INVALID_ITEM_TYPE'
  | 'ERROR_INVALID_NON_EXISTING_TEAMS'
  | 'ERROR_INVALID_NUMBER_OF_ANSWERS'
  | 'ERROR_INVALID_NUMBER_OF_CORRECT_ANSWERS'
  | 'ERROR_QUIZ_CREATION_FAILED'
  | 'ERROR_INVALID_TEST_PASSING_SCORE';

/** What the import found wrong with a package. */
@Component({
  selector: 'trelva-quiz-upload-error-table',
  imports: [MatTableModule, PhoneRowsDirective, TranslatePipe],
  template: `
    <table mat-table trelvaPhoneRows class="compact" [dataSource]="errors()">
      <ng-container matColumnDef="file">
        <th *matHeaderCellDef mat-header-cell>{{ 'file' | translate }}</th>
        <td *matCellDef="let error" mat-cell>{{ error.filename }}</td>
      </ng-container>
      <ng-container matColumnDef="row">
        <th *matHeaderCellDef mat-header-cell>{{ 'user_import_result_row' | translate }}</th>
        <td *matCellDef="let error" mat-cell>{{ error.row || '-' }}</td>
      </ng-container>
      <ng-container matColumnDef="column">
        <th *matHeaderCellDef mat-header-cell>{{ 'user_import_result_column' | translate }}</th>
        <td *matCellDef="let error" mat-cell>{{ error.column || '-' }}</td>
      </ng-container>
      <ng-container matColumnDef="problem">
        <th *matHeaderCellDef mat-header-cell>{{ 'problem' | translate }}</th>
        <td *matCellDef="let error" mat-cell class="row-name">{{ problemOf(error) | translate }}</td>
      </ng-container>
      <tr *matHeaderRowDef="columns()" mat-header-row></tr>
      <tr *matRowDef="let error; columns: columns()" mat-row></tr>
    </table>
  `,
  styles: ':host { display: block; overflow-x: auto; } th, td { padding: 8px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizUploadErrorTableComponent {
  readonly mode = input.required<UploadMode>();
  /**
   * A row number of 0 and a missing column name both show as "-", because the template tests them
   * for being falsy.
   */
  readonly errors = input.required<ImportErrorRow[]>();

  /**
   * A general package names file, row and column, as its problems can lie in one cell of one file.
   * The other modes get the problem alone. The names must match the column definitions in the
   * template, or the table throws an error.
   */
  protected readonly columns = computed(() =>
    this.mode() === 'general' ? ['file', 'row', 'column', 'problem'] : ['problem'],
  );

  /**
   * A message from the server wins over the code: with "Gone" and ERROR_MISSING_FILE the user
   * reads "Gone". An absent or empty message leads to the code. The cast merely satisfies the type
   * checker; a code outside the union passes through at run time and shows as it came, since the
   * pipe returns a key that it has no text for.
   */
  protected problemOf({ errorMessage, error }: ImportErrorRow): UiText {
    return errorMessage ? plainText(errorMessage) : (error as ExplainedCode);
  }
}
