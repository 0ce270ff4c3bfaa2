/*
 * Loads the sections of a module and carries out the changes made to them, from adding and sorting
 * to giving ticked contents another status. The module id is the query, and each loaded list tells
 * the shared selection which sections exist. Changes to the list are applied locally where the
 * result is known, and otherwise by loading again. Whatever may affect contents elsewhere ends in
 * refreshContents, which reloads the sections here and the contents of the sections that are open.
 */
import { DestroyRef, Signal, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningSectionDTO } from '@app/api/model/learning-section-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { OrderSender } from '@app/shared/lists/reorder/order-sender';
import { Drop, reordered } from '@app/shared/lists/reorder/reordered';
import { map, of, switchMap } from 'rxjs';
import { TargetStatus } from '../../status/batch-status';
import { BatchStatusService } from '../../status/batch-status.service';
import { ContentSelection } from './content-selection';
import { RefreshContentsService } from './refresh-contents.service';
import { ALL_CONTENT } from './sections';

/**
 * The dynamic import fetches the dialog's code when it is first needed; later calls get the same
 * loaded module.
 */
const loadSectionDialog = () =>
  import('./module-add-section-dialog.component').then(m => m.ModuleAddSectionDialogComponent);

/** The sections of a module, and what can be done to them. Make it where `inject()` works. */
export class ModuleStructure {
  private readonly learningApi = inject(LearningApiService);
  private readonly batch = inject(BatchStatusService);
  private readonly dialogs = inject(DialogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly refresh = inject(RefreshContentsService);
  private readonly rowActions = inject(RowActionService);
  /**
   * The callback looks up sections only when it is called, so it may refer to a field that is
   * initialised further down.
   */
  private readonly order: OrderSender = new OrderSender(() => this.sections.reload());

  readonly selection = new ContentSelection();
  /**
   * The query is a function because a field initialiser can run before the constructor parameter
   * moduleId is assigned. The sections are requested when the order's sent$ emits, and an answer
   * without sections becomes [ALL_CONTENT], so the contents of such a module still have an entry
   * to stand in.
   */
  readonly sections = new LoadedRecord<LearningSectionDTO[], number>({
    query: () => this.moduleId(),
    load: moduleId =>
      this.order.sent$.pipe(
        switchMap(() => this.learningApi.getLearningSectionsByModuleUsingGET(moduleId)),
        map(sections => (sections.length ? sections : [ALL_CONTENT])),
      ),
    loaded: sections => this.selection.listSections(sections.map(({ id }) => id)),
  });
  /**
   * False before the first load, for the lone ALL_CONTENT entry, and for the empty list right
   * after all sections were deleted.
   */
  readonly hasSections = computed(() => !!this.sections.value()?.some(({ id }) => id !== ALL_CONTENT.id));

  constructor(private readonly moduleId: Signal<number>) {
    // The sections count their contents.
    this.refresh.refreshContents$.pipe(takeUntilDestroyed()).subscribe(() => this.sections.reload());
  }

  /**
   * With sectionData the dialog edits that section, without it a new one is added. The list loads
   * again only if the dialog resolves to something truthy, so dismissing it with no result costs
   * no request.
   */
  async openAddSectionDialog(sectionData?: LearningSectionDTO): Promise<void> {
    const dialogTitle = sectionData ? 'edit_section' : 'add_section';
    if (
      await this.dialogs.open(loadSectionDialog, {
        data: { dialogTitle, moduleId: this.moduleId(), knownIds: this.ids(), sectionData },
      })
    ) {
      this.sections.reload();
    }
  }

  /** Without a section, all of them. */
  openDeleteSectionsDialog(sectionId?: number): void {
    // Kept in a constant, so the key and the later request mean the same module even if the signal
    // changes before the user confirms.
    const moduleId = this.moduleId();
    // Compared with undefined rather than tested for truth, so an id of 0 would still mean one
    // section and not all of them.
    const isAll = sectionId === undefined;
    this.rowActions
      .run({
        once: `delete section ${sectionId ?? 'all'} of module ${moduleId}`,
        confirmDeletion: isAll
          ? { title: 'delete_all_sections', message: 'delete_all_sections_warning_message' }
          : { title: 'delete_section', message: 'delete_section_warning_message' },
        request: () =>
          isAll
            ? this.learningApi.deleteAllLearningSectionsUsingDELETE(moduleId)
            : this.learningApi.deleteLearningSectionUsingDELETE(moduleId, sectionId),
      })
      .subscribe(() => {
        // At once: the list may fail to load again.
        this.sections.edit(sections => sections.filter(({ id }) => !isAll && id !== sectionId));
        // Has to follow the edit, as ids() reads the list just changed: deleting 4 from 3, 4 and 5
        // lists 3 and 5, deleting all lists none. The reload set off below then puts ALL_CONTENT
        // into an empty module.
        this.selection.listSections(this.ids());
        // Conditions in other sections may have named its contents.
        this.refresh.refreshContents();
      });
  }

  sortSections(drop: Drop): void {
    const moved = reordered(this.sections.value() ?? [], drop);
    if (moved) {
      // Comes before sending, because ids() takes the order to send from the edited list.
      this.sections.edit(() => moved);
      this.order.send(this.learningApi.updateLearningSectionOrderUsingPUT(this.moduleId(), this.ids()));
      if (this.sections.isLoading()) {
        this.sections.reload(); // The answer that is on its way has the order from before.
      }
    }
  }

  /** Gives the ticked contents, and those of the ticked sections, another status. */
  changeStatus(status: TargetStatus): void {
    const { sectionIds, contentIds } = this.selection.toIds();
    // The API resolves ticked sections to their contents. With nothing ticked no request is made,
    // and the batch change receives an empty list.
    const request = () =>
      sectionIds.length || contentIds.length
        ? this.learningApi.flattenLearningContentsUsingGET(this.moduleId(), sectionIds, contentIds)
        : of([]);
    this.rowActions
      .run({ once: 'list ticked contents', request })
      .pipe(
        // The question doesn't follow a user who has gone elsewhere.
        takeUntilDestroyed(this.destroyRef),
        switchMap(contents => this.batch.change(status, contents)),
      )
      .subscribe(results => {
        // The ticks go once the batch reports its results, even if every change failed. A reload
        // follows only if at least one succeeded.
        this.selection.clear();
        if (results.some(result => result.status === 'SUCCESSFUL')) {
          this.refresh.refreshContents();
        }
      });
  }

  /**
   * Empty until the sections are loaded. The id of ALL_CONTENT is included when that entry is
   * listed.
   */
  private ids(): number[] {
    return this.sections.value()?.map(({ id }) => id) ?? [];
  }
}
