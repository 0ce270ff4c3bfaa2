/*
 * Holds the state of the page on which one module is edited and offers it to the template. The
 * module comes from the route's data, and its id feeds a ModuleStructure that loads and changes
 * the sections. A status picked in the batch menu goes back to that structure, which applies it to
 * whatever is ticked. One unlock form serves all sections, so the page remembers which section is
 * being edited and combines that with the form's state to tell whether there are unsaved changes.
 */
import { CdkDrag, CdkDropList } from '@angular/cdk/drag-drop';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { RouterLink } from '@angular/router';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { objectAddress } from '@app/core/util/object-address';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { keptInHistory } from '@app/shared/layout/kept-in-history';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { routeData } from '@app/shared/layout/route-data';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { ReorderHandleComponent } from '@app/shared/lists/reorder/reorder-handle.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { MODULES } from '../../addresses';
import { codedTitle } from '../../status/batch-status';
import { BatchStatusService } from '../../status/batch-status.service';
import { ModuleStatusService } from '../module-status.service';
import { ModuleLearningSectionComponent } from './module-learning-section.component';
import { ModuleSectionHeaderComponent } from './module-section-header.component';
import { ModuleStructure } from './module-structure';
import { ALL_CONTENT, LearningCount } from './sections';
import { createUnlockConditionForm } from './unlock-condition-form';

/** Where a module is built: its sections, their contents, and what unlocks what. */
@Component({
  selector: 'trelva-module-editor',
  imports: [
    BackButtonComponent,
    CdkDrag,
    CdkDropList,
    HeaderActionsComponent,
    KeepFocusDirective,
    LearnersCardComponent,
    MatButton,
    MatCheckbox,
    ModuleLearningSectionComponent,
    ModuleSectionHeaderComponent,
    RecordStateComponent,
    ReorderHandleComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './module-editor.component.html',
  styleUrl: './module-editor.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleEditorComponent implements PageWithForm {
  private readonly moduleStatus = inject(ModuleStatusService);
  private readonly leave = injectGoBack();
  protected readonly menus = inject(MenuService);

  /**
   * Follows the route's module yet stays writable: openGoLiveDialog puts the changed module here,
   * and new route data replaces it again.
   */
  protected readonly module = linkedSignal(routeData<LearningModuleDTO>('module'));
  /**
   * Created in a field initialiser, where the structure's own inject() calls work. Its id is a
   * computed number, so swapping the module for one with the same id doesn't notify those who read
   * the id.
   */
  protected readonly structure = new ModuleStructure(computed(() => this.module().id));
  protected readonly batchMenu = inject(BatchStatusService).menuEntries(status =>
    this.structure.changeStatus(status),
  );
  protected readonly allContentId = ALL_CONTENT.id;
  protected readonly codedTitle = codedTitle;
  /**
   * The initial set holds the id of ALL_CONTENT, the entry listed for a module without sections,
   * so that entry starts out open.
   */
  protected readonly openIds = keptInHistory<ReadonlySet<number>>('openSections', new Set([ALL_CONTENT.id]));
  protected readonly learningContentCount = signal<LearningCount>({});

  /** One form for the page: while a condition is edited, all else waits. */
  protected readonly unlockableContentForm = createUnlockConditionForm();
  /**
   * May still name a section that has left the list. Read unlockableSectionId to decide whether
   * something waits.
   */
  protected readonly editedSectionId = signal<number | undefined>(undefined);
  /** A section that somebody else has deleted meanwhile keeps nothing waiting. */
  protected readonly unlockableSectionId = computed(
    () => this.structure.sections.value()?.find(({ id }) => id === this.editedSectionId())?.id,
  );

  /**
   * A dirty form alone isn't enough: once the edited section is gone from the list,
   * unlockableSectionId is undefined and the leftover edits no longer count.
   */
  isFormDirty(): boolean {
    return this.unlockableSectionId() !== undefined && this.unlockableContentForm.dirty;
  }

  protected goBack(): void {
    this.leave(MODULES);
  }

  protected courseAddress(courseId: number): string {
    return objectAddress('course', courseId);
  }

  protected toggle(sectionId: number): void {
    // Works on a copy, because a signal takes the same set, changed in place, for no change.
    const ids = new Set(this.openIds());
    // The result of delete tells whether the id was there: with 4 and 7 open, toggling 7 leaves 4,
    // and toggling 9 gives 4, 7 and 9.
    this.openIds.set(ids.delete(sectionId) ? ids : ids.add(sectionId));
  }

  protected openGoLiveDialog(): void {
    // The shown module stays as it is until the service emits a changed one, which then replaces
    // it locally.
    this.moduleStatus.change(this.module(), 'ACTIVE').subscribe(module => this.module.set(module));
  }
}
