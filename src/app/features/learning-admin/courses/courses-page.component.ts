/*
 * Loads the courses page by page, narrowed by filters for single columns, and offers the actions
 * of each row. The form holds the filter values, which the table page combines with sorting and
 * paging into a request to the API. Changes to a row go through the audience or the row action
 * service, and the list reloads after a changed audience, a deletion or an import, but not after
 * publishing modules.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuEntry } from '@app/shared/dialogs/menu/menu.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningCourseDTO } from '@app/api/model/learning-course-dto';
import { formControl } from '@app/shared/forms/field/form-control';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { COURSES } from '../addresses';
import { AudienceService } from '../audience/audience.service';
import { ColumnFilterComponent, ColumnFilters } from '../lists/column-filter.component';
import { toDay, toPaging } from '../lists/list-query';
import { LearningRowActionsComponent } from '../lists/row-actions.component';
import { QuizUploadDialogComponent } from '../upload/quiz-upload-dialog.component';
import { CoursesModuleDialogComponent } from './courses-module-dialog.component';

/** All courses of the company. */
@Component({
  selector: 'trelva-courses-page',
  imports: [
    AsyncPipe,
    ColumnFilterComponent,
    HeaderActionsComponent,
    LearningRowActionsComponent,
    MatButton,
    MatSortHeader,
    MatTableModule,
    NgxDatePipe,
    OnFileChangeDirective,
    RouterLink,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './courses-page.component.html',
  styleUrl: '../lists/list-page.scss',
  styles: '.mat-column-MODULES_COUNT { width: 15%; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoursesPageComponent {
  private readonly learningApi = inject(LearningApiService);
  private readonly audiences = inject(AudienceService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);

  /**
   * The names in capitals also key the filters and the initial sort, so a change here has to be
   * made there, too. MODULES_COUNT and actions have no filter.
   */
  protected readonly columns = ['CREATION_DATE', 'CODE', 'TITLE', 'MODULES_COUNT', 'CREATOR', 'actions'];
  /**
   * The table page's query is spread into the API call, so these keys act as parameter names and
   * not just as local ones.
   */
  protected readonly form = new FormGroup({
    creationDate: new FormControl<Date | null>(null),
    courseId: formControl(''),
    title: formControl(''),
    creator: formControl(''),
  });
  /**
   * Ties a column to its control; the names can differ, as the CODE column filters by courseId.
   */
  protected readonly filters: ColumnFilters = {
    CREATION_DATE: { kind: 'day', control: this.form.controls.creationDate },
    CODE: { kind: 'text', control: this.form.controls.courseId, label: 'id' },
    TITLE: { kind: 'text', control: this.form.controls.title, label: 'title' },
    CREATOR: { kind: 'text', control: this.form.controls.creator, label: 'creator' },
  };
  /**
   * Takes the form as its source of filters, so it has to be created after it.
   */
  protected readonly courses = new TablePage({
    sort: { active: 'CREATION_DATE', direction: 'desc' },
    filters: this.form,
    // The order of the spreads matters: creationDate follows the query, so that the converted day
    // replaces the control's Date, and the paging comes last, so that its keys win.
    load: request =>
      this.learningApi.named.getManagementLearningCourseListUsingGET({
        ...request.query,
        creationDate: toDay(request.query.creationDate),
        ...toPaging(request),
      }),
    // Tells rows apart by id, because a reload brings new objects for the same courses.
    key: course => course.id,
  });

  /**
   * Editing is a link, which for id 3 leads to /management/learners/courses/edit/3. The other two
   * are callbacks that keep the row's id and ask for confirmation before their request.
   */
  protected menuOf({ id }: LearningCourseDTO): MenuEntry[] {
    return [
      { text: 'edit', icon: 'edit--small', link: [COURSES, 'edit', id] },
      { text: 'publish_all_modules', icon: 'go-live--small', run: () => this.openGoLiveDialog(id) },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.openDeleteCourseDialog(id) },
    ];
  }

  /**
   * The row's targets are the state that the user starts from, while the detail is read again for
   * saving; the merge needs both to tell the user's change from a colleague's. The reload then
   * shows the merged result.
   */
  protected openShareTargetDialog({ id, targets }: LearningCourseDTO): void {
    this.audiences
      .change({
        once: `audience of course ${id}`,
        targets,
        // Called without inherited entries, as a course's teams and users are its own.
        ask: () => this.audiences.choose(targets),
        read: () => this.learningApi.getManagementLearningCourseDetailUsingGET(id),
        send: changed => this.learningApi.updateLearningCourseTargetsUsingPOST(id, changed),
      })
      .subscribe(() => this.courses.reload());
  }

  /**
   * The result is dropped on purpose, as the dialog only shows modules and leaves the list as it
   * is.
   */
  protected openModulesDialog({ id: courseId }: LearningCourseDTO): void {
    void this.dialogs.open(CoursesModuleDialogComponent, { data: { courseId } });
  }

  /**
   * Waits until the dialog closes and ignores its result, so the list reloads after a cancelled
   * import as well; that costs one request but needs no knowledge of how the dialog ended.
   */
  protected async importFrom(file: File): Promise<void> {
    await this.dialogs.open(QuizUploadDialogComponent, {
      data: { file, mode: 'course', successMsg: 'course_upload_success' },
    });
    this.courses.reload();
  }

  /**
   * The id is part of the once key, so publishing course 3 and publishing course 4 count as
   * different actions.
   */
  private openGoLiveDialog(courseId: number): void {
    this.rowActions
      .run({
        once: `publish modules of course ${courseId}`,
        confirm: {
          title: 'publish_all_modules',
          message: 'publish_all_modules_description',
          primaryButtonText: 'publish',
          secondaryButtonText: 'not_now',
        },
        // Wrapped in a function, so handing over the options sends nothing by itself.
        request: () => this.learningApi.updateLearningCourseAllModuleStatusUsingPOST(courseId, 'ACTIVE'),
        success: 'status_update_success',
      })
      .subscribe();
  }

  /**
   * The reload hangs on the action's emission, so the course leaves the list by a fresh load and
   * not by removing the row here.
   */
  private openDeleteCourseDialog(courseId: number): void {
    this.rowActions
      .run({
        once: `delete course ${courseId}`,
        confirmDeletion: { title: 'delete_course', message: 'delete_course_warning_message' },
        request: () => this.learningApi.deleteLearningCourseUsingDELETE(courseId),
      })
      .subscribe(() => this.courses.reload());
  }
}
