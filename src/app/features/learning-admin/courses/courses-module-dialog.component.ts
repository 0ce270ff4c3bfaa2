/*
 * Lists the modules linked to one course in a dialog. The opener passes the course's id as the
 * dialog's data, the record loads the modules by it, and the template follows the record: once
 * there is a value, it shows either the table or a text for an empty list. A click on a module
 * follows the link to its editor and closes the dialog, which would otherwise stay over the new
 * page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { MODULES } from '../addresses';
import { codedTitle } from '../status/batch-status';
import { StatusTagComponent } from '../status/status-tag.component';

/** The modules of one course, each with a link to its structure. */
@Component({
  selector: 'trelva-courses-module-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatTableModule,
    RecordStateComponent,
    RouterLink,
    StatusTagComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="linked_modules" />
    <mat-dialog-content class="compact">
      <trelva-record-state [record]="modules" />
      @if (modules.value(); as rows) {
        @if (rows.length) {
          <table mat-table [attr.aria-label]="'linked_modules' | translate" [dataSource]="rows">
            <ng-container matColumnDef="module">
              <th *matHeaderCellDef mat-header-cell>{{ 'module' | translate }}</th>
              <td *matCellDef="let module" mat-cell>
                <a [routerLink]="[editor, module.id]" (click)="close()">{{
                  codedTitle(module.code, module.title)
                }}</a>
              </td>
            </ng-container>
            <ng-container matColumnDef="status">
              <th *matHeaderCellDef mat-header-cell>{{ 'status' | translate }}</th>
              <td *matCellDef="let module" mat-cell><trelva-status-tag [status]="module.status" /></td>
            </ng-container>
            <tr *matHeaderRowDef="columns" mat-header-row></tr>
            <tr *matRowDef="let module; columns: columns" mat-row></tr>
          </table>
        } @else {
          <p>{{ 'no_modules_linked' | translate }}</p>
        }
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: `
    .mat-column-module,
    .mat-column-status {
      padding-inline: 0;
    }

    .mat-column-status {
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoursesModuleDialogComponent extends BaseDialog<{ courseId: number }> {
  /**
   * Static, so it can be read from the class before an instance of the dialog exists.
   */
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  /**
   * Stays above the record, so that it is set even if the record loads while it is being
   * constructed.
   */
  private readonly learningApi = inject(LearningApiService);

  /**
   * Must match the matColumnDef names in the template. They also set the order of the columns and
   * end up in the mat-column classes that the styles use.
   */
  protected readonly columns = ['module', 'status'];
  /**
   * The link adds the module's id as a further segment: id 5 leads to
   * /management/learners/modules/editor/5.
   */
  protected readonly editor = `${MODULES}/editor`;
  /**
   * A template reaches only members of its class, so the imported function is offered as one.
   */
  protected readonly codedTitle = codedTitle;
  /**
   * While there is no value, neither the table nor the text appears. An empty array is truthy and
   * passes that check, so the length then decides for the text.
   */
  protected readonly modules = new LoadedRecord({
    load: () => this.learningApi.getManagementLearningModulesByCourseUsingGET(this.data.courseId),
  });
}
