/*
 * Lists events in a table that is filtered and sorted by the server, with actions for each row.
 * The column filters and the table share the controls of one form, so what is typed in a header
 * becomes part of the next request. Editing and duplicating are links to other pages. Deleting an
 * event and changing its audience happen here: both send a request through a service and then
 * reload the table, so the rows show what the server holds and not a local guess.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuEntry } from '@app/shared/dialogs/menu/menu.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningModuleEventDetailsDTO } from '@app/api/model/learning-module-event-details-dto';
import { formControl } from '@app/shared/forms/field/form-control';
import { EVENTS } from '../../addresses';
import { AudienceService } from '../../audience/audience.service';
import { ColumnFilterComponent, ColumnFilters } from '../../lists/column-filter.component';
import { toPaging } from '../../lists/list-query';
import { LearningRowActionsComponent } from '../../lists/row-actions.component';
import { toEventAudience } from '../share-target/event-audience';

/**
 * The dynamic import keeps the dialog out of this page's own bundle and fetches it when it is
 * first opened.
 */
const loadShareDialog = () =>
  import('../share-target/module-share-target-dialog.component').then(
    m => m.ModuleShareTargetDialogComponent,
  );

/** The live events of all modules. */
@Component({
  selector: 'trelva-event-list-page',
  imports: [
    AsyncPipe,
    ColumnFilterComponent,
    LearningRowActionsComponent,
    MatButton,
    MatSortHeader,
    MatTableModule,
    NgxDatePipe,
    RouterLink,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './event-list-page.component.html',
  styleUrl: '../../lists/list-page.scss',
  styles: '.mat-column-DATE_TIME { width: 1%; white-space: nowrap; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventListPageComponent {
  private readonly learningApi = inject(LearningApiService);
  private readonly audiences = inject(AudienceService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);

  /**
   * These names tie several places together: the filters use them as keys, the first sort names
   * one, and the style for `mat-column-DATE_TIME` is built from another. Rename them together.
   */
  protected readonly columns = ['EVENT_TITLE', 'MODULE_TITLE', 'EVENT_HOST', 'DATE_TIME', 'actions'];
  /**
   * `eventTitle` and `moduleTitle` are also parameter names of the list request, so a renamed
   * control needs a look at the query too.
   */
  protected readonly form = new FormGroup({
    eventTitle: formControl(''),
    moduleTitle: formControl(''),
    host: formControl(''),
  });
  /**
   * The controls are those of `form`, not copies. A filter typed here therefore reaches `events`,
   * which takes that form as its filters.
   */
  protected readonly filters: ColumnFilters = {
    EVENT_TITLE: { kind: 'text', control: this.form.controls.eventTitle, label: 'title' },
    MODULE_TITLE: { kind: 'text', control: this.form.controls.moduleTitle, label: 'module' },
    EVENT_HOST: { kind: 'text', control: this.form.controls.host, label: 'host' },
  };
  protected readonly events = new TablePage({
    sort: { active: 'EVENT_TITLE', direction: 'asc' },
    filters: this.form,
    // The paging is spread last, so it wins should the query hold a key of the same name.
    load: request =>
      this.learningApi.named.getLearningModuleEventsListUsingGET({ ...request.query, ...toPaging(request) }),
    key: event => event.id,
  });

  /**
   * Builds the entries anew for the given row. The first two carry a link with the event's id, the
   * last one runs a method that asks for confirmation.
   */
  protected menuOf({ id }: LearningModuleEventDetailsDTO): MenuEntry[] {
    return [
      { text: 'edit', icon: 'edit--small', link: [EVENTS, 'edit', id] },
      { text: 'duplicate', icon: 'duplicate--small', link: [EVENTS, 'duplicate', id] },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.openDeleteEventDialog(id) },
    ];
  }

  /**
   * Hands the stored targets on in two shapes: turned into a selection for the dialog to start
   * with, and as they are for `change` to work from. The dialog answers in the stored shape again,
   * which is what `send` posts.
   */
  protected openModuleShareTargetDialog({ id, module, targets }: LearningModuleEventDetailsDTO): void {
    // The module's id goes along because the dialog searches for teams and users within that
    // module.
    const data = { moduleId: module.id, selectedTarget: toEventAudience(targets) };
    this.audiences
      .change({
        once: `audience of event ${id}`,
        targets,
        ask: () => this.dialogs.open(loadShareDialog, { data }),
        read: () => this.learningApi.getLearningModuleEventDetailUsingGET(id),
        send: changed => this.learningApi.updateLearningEventTargetsUsingPOST(id, changed),
      })
      .subscribe(() => this.events.reload());
  }

  /**
   * The key holds the id, so event 7 gives "delete event 7" and never shares a key with another
   * event. The reload follows when the action emits.
   */
  private openDeleteEventDialog(eventId: number): void {
    this.rowActions
      .run({
        once: `delete event ${eventId}`,
        confirmDeletion: { title: 'delete_event', message: 'delete_event_message' },
        request: () => this.learningApi.deleteLearningModuleEventUsingDELETE(eventId),
      })
      .subscribe(() => this.events.reload());
  }
}
