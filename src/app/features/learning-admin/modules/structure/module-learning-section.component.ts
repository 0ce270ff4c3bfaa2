/*
 * Loads the contents linked to one section, or to a module without sections, and lets the user
 * sort, link, unlink and lock them. A holder built from the inputs drives the load, and the loaded
 * list passes through take, which updates the selection, the counts and the open panel. Linking
 * and unlinking share one busy flag through change, while a new order is shown locally and then
 * sent. The unlock form and the selection come in from outside, so this component has to keep both
 * in step with its own list.
 */
import { CdkDrag, CdkDragDrop, CdkDropList } from '@angular/cdk/drag-drop';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatProgressBar } from '@angular/material/progress-bar';
import { LinkedContentDTO } from '@app/api/model/linked-content-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { UnsavedChangesDialogComponent } from '@app/shared/dialogs/unsaved-changes/unsaved-changes-dialog.component';
import { RowAction, RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { ReorderHandleComponent } from '@app/shared/lists/reorder/reorder-handle.component';
import { reordered } from '@app/shared/lists/reorder/reordered';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, finalize } from 'rxjs';
import { ContentSelection } from './content-selection';
import { ContentHolder, LinkedContentsService } from './linked-contents.service';
import { ModuleSearchContentComponent } from './module-search-content.component';
import { ModuleSectionItemComponent } from './module-section-item.component';
import { ModuleUnlockableContentCreateFormComponent } from './module-unlockable-content-create-form.component';
import { RefreshContentsService } from './refresh-contents.service';
import { ALL_CONTENT, LearningCount, countByStatus } from './sections';
import { UnlockConditionForm } from './unlock-condition-form';

/** The contents of one section, or of a module without any: their order, their links and their locks. */
@Component({
  selector: 'trelva-module-learning-section',
  imports: [
    CdkDrag,
    CdkDropList,
    MatCheckbox,
    MatProgressBar,
    ModuleSearchContentComponent,
    ModuleSectionItemComponent,
    ModuleUnlockableContentCreateFormComponent,
    RecordStateComponent,
    ReorderHandleComponent,
    TranslatePipe,
  ],
  templateUrl: './module-learning-section.component.html',
  styleUrl: './module-learning-section.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleLearningSectionComponent {
  private readonly links = inject(LinkedContentsService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  private readonly refresh = inject(RefreshContentsService);
  private readonly destroyRef = inject(DestroyRef);

  readonly moduleId = input.required<number>();
  readonly sectionId = input.required<number>();
  readonly selection = input.required<ContentSelection>();
  readonly unlockableContentForm = input.required<UnlockConditionForm>();

  /** A content was linked. */
  readonly reloadSections = output();
  readonly learningCount = output<LearningCount>();
  /** The section's id while one of its unlock conditions is edited, then nothing. */
  readonly disabledSection = output<number | undefined>();

  /**
   * The id of ALL_CONTENT becomes undefined here, so requests for a module without sections name
   * the module alone.
   */
  protected readonly holder = computed((): ContentHolder => ({
    moduleId: this.moduleId(),
    sectionId: this.sectionId() === ALL_CONTENT.id ? undefined : this.sectionId(),
  }));
  /**
   * A single id, so at most one unlock panel is open in this section.
   */
  protected readonly openContentId = signal<number | undefined>(undefined);
  /**
   * True while a link or unlink request runs. Together with the loading state it forms isLoading,
   * which makes unlinkContent refuse.
   */
  private readonly isChanging = signal(false);
  protected readonly contents = new LoadedRecord<LinkedContentDTO[], ContentHolder>({
    query: this.holder,
    load: holder => this.links.load(holder),
    loaded: contents => this.take(contents),
  });
  protected readonly isLoading = computed(() => this.contents.isLoading() || this.isChanging());

  constructor() {
    // Unlinking in a section, deleting sections and changing statuses all announce themselves
    // here. Without an argument takeUntilDestroyed needs an injection context, so this has to stay
    // in the constructor.
    this.refresh.refreshContents$.pipe(takeUntilDestroyed()).subscribe(() => this.contents.reload());
  }

  protected sortLearningContent(drop: CdkDragDrop<unknown>, contents: LinkedContentDTO[]): void {
    // A drop released outside the list gives false and changes nothing, as does a reordering
    // without a result.
    const moved = drop.isPointerOverContainer && reordered(contents, drop);
    if (moved) {
      // The rows take their new place before the server answers. The ids sent come from the same
      // array, so rows 8, 9 and 5 are sent as [8, 9, 5].
      this.contents.edit(() => moved);
      this.links.sendOrder(
        this.holder(),
        moved.map(({ id }) => id),
      );
      if (this.contents.isLoading()) {
        this.contents.reload(); // The answer that is on its way has the order from before.
      }
    }
  }

  protected addContentToSection(appId: number): void {
    // The subscription isn't tied to the component's life on purpose: the branch for a closed
    // section below can only run if it outlives the component.
    this.change({
      once: `link content ${appId}`,
      request: () => this.links.link(this.holder(), appId),
    }).subscribe(() => {
      // Needed in both cases below, since the selection is handed in and lives on after this
      // section is closed.
      this.selection().tickContent(this.sectionId(), appId, false);
      if (this.destroyRef.destroyed) {
        // The section was closed meanwhile, and may be open again.
        this.refresh.refreshContents();
      } else {
        // An output throws when it emits after its component is destroyed, so this belongs only in
        // the branch where the section still exists.
        this.contents.reload();
        this.reloadSections.emit();
      }
    });
  }

  protected unlinkContent(contentId: number): void {
    // Does nothing while the list loads or another link change of this section is under way.
    if (this.isLoading()) {
      return;
    }
    this.change({
      once: `unlink content ${contentId}`,
      confirmDeletion: {
        title: 'unlink_content',
        message: 'unlink_content_warning_message',
        primaryButtonText: 'unlink',
      },
      request: () => this.links.unlink(this.holder(), contentId),
    }).subscribe(() => {
      // Taken out locally first, so the row is gone even if the reload that follows fails:
      // unlinking 4 from 3, 4 and 5 leaves 3 and 5.
      this.contents.edit(contents => contents.filter(({ id }) => id !== contentId));
      this.selection().dropContent(this.sectionId(), contentId);
      // Conditions in other sections may have named it.
      this.refresh.refreshContents();
    });
  }

  /**
   * While a panel is open, a toggle from any row closes it instead of switching: with content 3
   * open, togglePanel(8) closes 3 and leaves 8 closed. A pristine form closes at once, otherwise
   * the dialog has to resolve to a truthy answer.
   */
  protected async togglePanel(contentId: number): Promise<void> {
    if (this.openContentId() === undefined) {
      this.showPanel(contentId);
    } else if (
      this.unlockableContentForm().pristine ||
      (await this.dialogs.open(UnsavedChangesDialogComponent))
    ) {
      this.showPanel(undefined);
    }
  }

  /**
   * Asks nothing; whoever calls it has to settle unsaved edits first. The form is reset on opening
   * as well as on closing, so no value or dirty mark carries over from one content's condition to
   * the next.
   */
  protected showPanel(contentId: number | undefined): void {
    this.openContentId.set(contentId);
    this.unlockableContentForm().reset();
    this.disabledSection.emit(contentId === undefined ? undefined : this.sectionId());
  }

  private take(contents: LinkedContentDTO[]): void {
    const ids = contents.map(({ id }) => id);
    this.selection().listContents(this.sectionId(), ids);
    this.learningCount.emit(countByStatus(contents));
    const openId = this.openContentId();
    // The content of the open panel may have vanished from the new list. Its panel then closes
    // without a question and the edits are dropped, which also lifts the page's wait for this
    // section.
    if (openId !== undefined && !ids.includes(openId)) {
      this.showPanel(undefined);
    }
  }

  /**
   * The flag goes up only when the request is called, and finalize lowers it on completion, error
   * or unsubscription, so a failed request can't leave the section busy.
   */
  private change(action: RowAction<unknown>): Observable<unknown> {
    const request = (choice: unknown) => {
      this.isChanging.set(true);
      return action.request(choice).pipe(finalize(() => this.isChanging.set(false)));
    };
    // The wrapped request has to come after the spread, or the action's own one would win and the
    // flag would never rise.
    return this.rowActions.run({ ...action, request });
  }
}
