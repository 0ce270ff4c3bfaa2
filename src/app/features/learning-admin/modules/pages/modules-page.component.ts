/*
 * Shows the modules in a table whose filters, sorting and paging are left to the server, and
 * offers changes to one module or to the ticked ones. The filter form feeds the TablePage, whose
 * load turns the form's value into a request. Actions on a single row go through changeAlone,
 * which drops the ticks first, while a batch change takes the ticked rows as its input. When an
 * action emits, the list is loaded again, so no row is ever patched locally.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningModuleDTO, ModuleStatus } from '@app/api/model/learning-module-dto';
import { formControl } from '@app/shared/forms/field/form-control';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { SelectColumnComponent } from '@app/shared/lists/table-page/select-column.component';
import { FilterOption } from '@app/shared/lists/table-page/select-filter.component';
import { Observable } from 'rxjs';
import { MODULES } from '../../addresses';
import { inheritedIn } from '../../audience/audience';
import { AudienceService } from '../../audience/audience.service';
import { ColumnFilterComponent, ColumnFilters } from '../../lists/column-filter.component';
import { toDay, toPaging } from '../../lists/list-query';
import { LearningRowActionsComponent } from '../../lists/row-actions.component';
import { StatusTagComponent } from '../../status/status-tag.component';
import { ModuleStatusService } from '../module-status.service';

const STATUSES: FilterOption<ModuleStatus | 'ALL'>[] = [
  { value: 'ALL', text: 'All' },
  { value: 'ACTIVE', text: 'published' },
  { value: 'INACTIVE', text: 'unpublished' },
];

/** All modules of the company. */
@Component({
  selector: 'trelva-modules-page',
  imports: [
    AsyncPipe,
    ColumnFilterComponent,
    HeaderActionsComponent,
    LearningRowActionsComponent,
    MatButton,
    MatSortHeader,
    MatTableModule,
    NgxDatePipe,
    RouterLink,
    SelectColumnComponent,
    StatusTagComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './modules-page.component.html',
  styleUrl: '../../lists/list-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModulesPageComponent {
  private readonly learningApi = inject(LearningApiService);
  private readonly audiences = inject(AudienceService);
  private readonly moduleStatus = inject(ModuleStatusService);
  private readonly rowActions = inject(RowActionService);
  protected readonly menus = inject(MenuService);

  protected readonly columns = [
    'select',
    'CREATION_DATE',
    'CODE',
    'MODULE_TITLE',
    'COURSE_TITLE',
    'CREATOR',
    'STATUS',
    'actions',
  ];
  /**
   * The selection is read when an entry is run and not when this list is built, so one list serves
   * for the life of the page.
   */
  protected readonly batchMenu: MenuEntry[] = [
    { text: 'publish', icon: 'go-live--small', run: () => this.openBatchEditDialog('ACTIVE') },
    { text: 'unpublish', icon: 'ban--small', run: () => this.openBatchEditDialog('INACTIVE') },
  ];
  /**
   * The names of the text controls are also those of the request's parameters, because load
   * spreads them into it unchanged.
   */
  protected readonly form = new FormGroup({
    creationDate: new FormControl<Date | null>(null),
    moduleId: formControl(''),
    moduleTitle: formControl(''),
    courseTitle: formControl(''),
    creator: formControl(''),
    status: formControl<ModuleStatus | 'ALL'>('ALL'),
  });
  /**
   * Keyed by the names in columns, not by those of the controls: CODE, for one, filters by
   * moduleId. The controls are the form's own, so whatever is entered reaches load through the
   * form.
   */
  protected readonly filters: ColumnFilters = {
    CREATION_DATE: { kind: 'day', control: this.form.controls.creationDate },
    CODE: { kind: 'text', control: this.form.controls.moduleId, label: 'id' },
    MODULE_TITLE: { kind: 'text', control: this.form.controls.moduleTitle, label: 'title' },
    COURSE_TITLE: { kind: 'text', control: this.form.controls.courseTitle, label: 'course' },
    CREATOR: { kind: 'text', control: this.form.controls.creator, label: 'creator' },
    STATUS: { kind: 'status', control: this.form.controls.status, options: STATUSES },
  };
  /**
   * Starts with the newest modules. The sort names a column, so it has to match an entry of
   * columns.
   */
  protected readonly modules = new TablePage({
    sort: { active: 'CREATION_DATE', direction: 'desc' },
    filters: this.form,
    load: request => {
      // The day and the status have to be translated, so they are taken out of the rest. ALL
      // exists for the select alone and becomes undefined, while ACTIVE goes out as it is. The
      // four texts are passed on even when they are empty.
      const { creationDate, status, ...texts } = request.query;
      return this.learningApi.named.getManagementLearningModuleListUsingGET({
        ...texts,
        creationDate: toDay(creationDate),
        status: status === 'ALL' ? undefined : status,
        ...toPaging(request),
      });
    },
    // A reload brings new objects for the same modules; the id is what stays the same.
    key: module => module.id,
  });

  protected readonly titleOf = (module: LearningModuleDTO) => module.title;

  /**
   * Offers the opposite of the present status: an ACTIVE module gets unpublish, one with another
   * status gets publish. The entries hold on to the row they were built from, so after a reload
   * they must be built again from the new row.
   */
  protected menuOf(module: LearningModuleDTO): MenuEntry[] {
    return [
      { text: 'manage_structure', icon: 'structure--small', link: [MODULES, 'editor', module.id] },
      { text: 'edit', icon: 'edit--small', link: [MODULES, 'edit', module.id] },
      module.status === 'ACTIVE'
        ? { text: 'unpublish', icon: 'ban--small', run: () => this.updateStatus(module, 'INACTIVE') }
        : { text: 'publish', icon: 'go-live--small', run: () => this.updateStatus(module, 'ACTIVE') },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.delete(module) },
    ];
  }

  /**
   * The dialog begins with the audience in the loaded row, while read fetches the module's details
   * anew. The id in the key keeps changes to different modules apart.
   */
  protected openShareTargetsDialog({ id, targets }: LearningModuleDTO): void {
    this.changeAlone(
      this.audiences.change({
        once: `audience of module ${id}`,
        targets,
        // The inherited targets are passed along separately, so that the dialog can keep them:
        // Bakery, with canEdit false, is still in what is sent after a plain apply.
        ask: () => this.audiences.choose(targets, inheritedIn(targets)),
        read: () => this.learningApi.getManagementLearningModuleDetailUsingGET(id),
        send: changed => this.learningApi.updateLearningModuleTargetsUsingPOST(id, changed),
      }),
    );
  }

  /**
   * Doesn't go through changeAlone, since the ticks are its input. They are also left alone here
   * when the change fails, so the user can try again without ticking anew.
   */
  private openBatchEditDialog(status: ModuleStatus): void {
    this.moduleStatus.changeAll(this.modules.selectedRows(), status).subscribe(() => this.modules.reload());
  }

  private updateStatus(module: LearningModuleDTO, status: ModuleStatus): void {
    this.changeAlone(this.moduleStatus.change(module, status));
  }

  /**
   * Asks before it deletes. The list is loaded again once the action emits, which takes the row
   * out.
   */
  private delete({ id }: LearningModuleDTO): void {
    this.changeAlone(
      this.rowActions.run({
        once: `delete module ${id}`,
        confirmDeletion: { title: 'delete_module', message: 'delete_module_confirmation' },
        // Wrapped in a function, so the request isn't created before RowActionService calls for
        // it.
        request: () => this.learningApi.deleteLearningModuleUsingDELETE(id),
      }),
    );
  }

  /** Ticked rows behind the question would suggest that it is about them too. */
  private changeAlone(action: Observable<unknown>): void {
    // Has to come before the subscription, so the boxes are empty by the time a question is on
    // screen. The reload hangs on an emission: an action that ends without one leaves the rows as
    // they are, though the ticks are gone.
    this.modules.clearSelection();
    action.subscribe(() => this.modules.reload());
  }
}
