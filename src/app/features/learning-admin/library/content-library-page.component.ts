/*
 * Shows the learning contents as a table that can be filtered, sorted and ticked, with menus to
 * create contents and to change several at once. The form `searchData` is shared: the column
 * headers write into its controls, and `TablePage` takes it as the filters for its requests.
 * Ticked rows come back from `TablePage` for the batch menu, and a finished batch action makes it
 * load again. Links to the editors come from the helpers for content links.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { ContentType } from '@app/api/model/app-public-dto';
import { LearningContentListItem } from '@app/api/model/learning-content-list-item';
import { TextKey } from '@app/core/language/text-key';
import { selectIsOpenAiEnabled, selectIsTaskbaseQuizzesEnabled, selectIsXapiEnabled } from '@app/core/store';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { formControl } from '@app/shared/forms/field/form-control';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { SelectColumnComponent } from '@app/shared/lists/table-page/select-column.component';
import { FilterOption } from '@app/shared/lists/table-page/select-filter.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { ColumnFilterComponent, ColumnFilters } from '../lists/column-filter.component';
import { toDay, toPaging } from '../lists/list-query';
import { TargetStatus, toSelectedContents } from '../status/batch-status';
import { BatchStatusService } from '../status/batch-status.service';
import { StatusTagComponent } from '../status/status-tag.component';
import { QuizUploadButtonComponent } from '../upload/quiz-upload-button.component';
import { creationLink, editorLink } from './content-link';
import { QuizActionsMenuComponent } from './quiz-actions-menu.component';

/**
 * ALL is a value of the filter only and no status of a content; `load` leaves it out of the
 * request.
 */
const STATUSES: FilterOption<TargetStatus | 'ALL'>[] = [
  { value: 'ALL', text: 'All' },
  { value: 'DRAFT', text: 'draft' },
  { value: 'SCHEDULED', text: 'scheduled' },
  { value: 'PLAY', text: 'published' },
  { value: 'CANCELLED', text: 'unpublished' },
];

/** All learning contents of the company. */
@Component({
  selector: 'trelva-content-library-page',
  imports: [
    AsyncPipe,
    ColumnFilterComponent,
    HeaderActionsComponent,
    MatButton,
    MatIconButton,
    MatSortHeader,
    MatTableModule,
    NgxDatePipe,
    QuizActionsMenuComponent,
    QuizUploadButtonComponent,
    RouterLink,
    SelectColumnComponent,
    StatusTagComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './content-library-page.component.html',
  styleUrl: './content-library-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryPageComponent {
  private readonly learningApi = inject(LearningApiService);
  private readonly batch = inject(BatchStatusService);
  private readonly menus = inject(MenuService);
  private readonly store = inject(Store);

  protected readonly isTaskbaseEnabled = this.store.selectSignal(selectIsTaskbaseQuizzesEnabled);
  protected readonly isXapiEnabled = this.store.selectSignal(selectIsXapiEnabled);
  private readonly isOpenAiEnabled = this.store.selectSignal(selectIsOpenAiEnabled);

  /**
   * The order is that of the table. The names between "select" and "actions" are also the keys of
   * `filters`, so a renamed column must be renamed there too.
   */
  protected readonly columns = [
    'select',
    'CREATION_DATE',
    'EXTERNAL_ID',
    'TITLE',
    'MODULES',
    'CREATOR',
    'STATUS',
    'actions',
  ];
  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly editorLink = editorLink;

  /**
   * The names of the four text controls go to the API unchanged through `...texts`; renaming one
   * would rename the query parameter. `status` and `creationDate` are converted first.
   */
  protected readonly searchData = new FormGroup({
    externalId: formControl(''),
    title: formControl(''),
    module: formControl(''),
    creationDate: new FormControl<Date | null>(null),
    creator: formControl(''),
    status: formControl<TargetStatus | 'ALL'>('ALL'),
  });
  /**
   * These are the very controls of `searchData`, not copies, so what is typed in a header is at
   * once part of the query. The field must stay below `searchData`, as fields are initialized in
   * order.
   */
  protected readonly filters: ColumnFilters = {
    CREATION_DATE: { kind: 'day', control: this.searchData.controls.creationDate },
    EXTERNAL_ID: { kind: 'text', control: this.searchData.controls.externalId, label: 'id' },
    TITLE: { kind: 'text', control: this.searchData.controls.title, label: 'title' },
    MODULES: { kind: 'text', control: this.searchData.controls.module, label: 'modules' },
    CREATOR: { kind: 'text', control: this.searchData.controls.creator, label: 'creator' },
    STATUS: { kind: 'status', control: this.searchData.controls.status, options: STATUSES },
  };
  protected readonly contents = new TablePage({
    sort: { active: 'CREATION_DATE', direction: 'desc' },
    filters: this.searchData,
    // Splits off the two values the API wants in another form. With the day 4 May 2020 and
    // SCHEDULED it sends creationDate=2020-05-04 and status=SCHEDULED; with ALL the status is
    // undefined and missing from the address. `toPaging` turns the rest into sort and page
    // parameters.
    load: ({ query: { creationDate, status, ...texts }, ...request }) =>
      this.learningApi.named.getLearningContentsUsingGET({
        ...texts,
        creationDate: toDay(creationDate),
        status: status === 'ALL' ? undefined : status,
        ...toPaging(request),
      }),
    // Rows are told apart by the content's id, because a new load brings new objects for the same
    // contents.
    key: row => row.learningContent.appId,
  });

  protected readonly titleOf = (row: LearningContentListItem) => row.learningContent.title;

  /**
   * `||` lets an empty code fall back to the title as well, which `??` would not. A module with
   * code KIT and one with only the title Safety give "KIT, Safety"; no modules give an empty
   * string.
   */
  protected modulesOf({ modules }: LearningContentListItem): string {
    return modules.map(({ code, title }) => code || title).join(', ');
  }

  /**
   * `entry` answers with a list of one or none, so spreading it drops what is not offered. The
   * switches are read at each opening and not kept from an earlier one.
   */
  protected openCreateMenu(button: EventTarget | null): void {
    const entry = (text: TextKey, type: ContentType, isOffered = true): MenuEntry[] =>
      isOffered ? [{ text, ...creationLink(type) }] : [];
    void this.menus.open(button, [
      ...entry('quizzes', 'TRELVA'),
      ...entry('taskbase_learning_content', 'TASKBASE', this.isTaskbaseEnabled()),
      ...entry('scenario_based_learning_content', 'SBL'),
      ...entry('manual_task', 'MANUAL_TASK'),
      ...entry('lti_learning_content', 'LTI'),
      ...entry('roleplay_chatbot_content', 'ROLEPLAY_CHATBOT', this.isOpenAiEnabled()),
    ]);
  }

  /**
   * The selection is taken once, when the menu opens, so every entry works on the same contents.
   * It may be empty: choosing "publish" then ends in a notice without a dialog.
   */
  protected openBatchMenu(button: EventTarget | null): void {
    const chosen = toSelectedContents(this.contents.selectedRows());
    // The list is loaded again only when the action answers. After a failed request there is no
    // reload, and the ticks remain.
    const run = (action: Observable<unknown>) => action.subscribe(() => this.contents.reload());
    void this.menus.open(button, [
      ...this.batch.menuEntries(target => run(this.batch.change(target, chosen))),
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => run(this.batch.delete(chosen)) },
    ]);
  }
}
