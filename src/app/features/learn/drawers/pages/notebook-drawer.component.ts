/*
 * Loads, filters, exports and edits the learner's annotations on the playing content. The search,
 * the type filter and the content's id form one query, and its answer decides whether the search
 * bar shows. Edits and deletions are handed to the annotations service together with the content's
 * frame, and the list reloads when an event on the bus asks for it. The frame is looked up at each
 * call, so no outdated one is kept.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { AnnotationsService, findContentFrame, postToFrame } from '@app/features/player';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { WaitingDialogService } from '@app/shared/feedback/loading-spinner-dialog/waiting-dialog.service';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AnnotationInfoDialogComponent } from '../ui/annotation-info-dialog.component';
import { AnnotationNoteComponent } from '../ui/annotation-note.component';
import { AnnotationStartedGuideComponent } from '../ui/annotation-started-guide.component';
import { DrawerComponent } from '../ui/drawer.component';
import { playedContentId } from './played-content-id';

const SPREADSHEET = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
/**
 * The literal types kept by "as const" give the filter signal its type. Any type but ALL is sent
 * to the server as it stands here.
 */
const FILTER_TYPES = [
  { type: 'ALL', labelKey: 'All' },
  { type: 'NOTE', labelKey: 'notes' },
  { type: 'HIGHLIGHT', labelKey: 'highlights' },
] as const;

/** The learner's notes and highlights on the content that is playing. */
@Component({
  selector: 'trelva-notebook-drawer',
  imports: [
    AnnotationNoteComponent,
    AnnotationStartedGuideComponent,
    DrawerComponent,
    EmptyViewComponent,
    MatIconButton,
    MatMenuModule,
    MatTooltip,
    RecordStateComponent,
    SearchBoxComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './notebook-drawer.component.html',
  styleUrl: './notebook-drawer.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotebookDrawerComponent {
  private readonly annotations = inject(AnnotationsService);
  private readonly api = inject(LearningContentAnnotationsApiService);
  private readonly dialogs = inject(DialogService);
  private readonly waiting = inject(WaitingDialogService);

  private readonly contentId = playedContentId();
  protected readonly isLarge = isLargeScreen();
  protected readonly filterTypes = FILTER_TYPES;
  protected readonly searchField = new FormControl('');
  /**
   * The query follows this signal and not the field itself, whose value changes with each key.
   */
  private readonly search = settledValue(this.searchField);
  protected readonly annotationsFilter = signal<(typeof FILTER_TYPES)[number]['type']>('ALL');
  /**
   * Tells an empty notebook from a search or filter without a hit.
   */
  protected readonly isFiltered = computed(() => !!this.search() || this.annotationsFilter() !== 'ALL');

  protected readonly list = new LoadedRecord({
    // The field can hold null, which becomes an empty search.
    query: () => ({ id: this.contentId(), search: this.search() ?? '', type: this.annotationsFilter() }),
    load: ({ id, search, type }) =>
      this.api.getAnnotationsListUsingGET(id, search, type === 'ALL' ? ['NOTE', 'HIGHLIGHT'] : [type]),
    // An empty answer hides the bar only if nothing was filtered; otherwise the learner could not
    // take the search back. hasSearchBar is initialized further down, so this must not run before
    // construction ends.
    loaded: list => this.hasSearchBar.set(list.length > 0 || this.isFiltered()),
  });
  /** It changes only with an answer: the learner may be typing in it while a list loads. */
  protected readonly hasSearchBar = signal(false);
  /**
   * Before the first answer the length is undefined, which is not 0, so it does not block the
   * export. A search blocks it even with hits; the type filter does so only when it leaves the
   * list empty.
   */
  protected readonly canExport = computed(() => this.list.value()?.length !== 0 && !this.search());

  constructor() {
    inject(EventBusService)
      .on('REFRESH_ANNOTATION_SIDENAV_CONTENT')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.list.reload());
  }

  protected openAnnotationInfoDialog(): void {
    void this.dialogs.open(AnnotationInfoDialogComponent);
  }

  protected exportAnnotations(): void {
    // Neither the search nor the type goes along: the request names only the content.
    this.waiting.export({
      request: this.api.exportAnnotationsUsingGET(this.contentId(), 'body', false, {
        httpHeaderAccept: SPREADSHEET,
      }),
      fileName: 'annotations_note.xlsx',
    });
  }

  protected editNoteAnnotation(annotation: LearningContentAnnotationDTO): void {
    // The row may be older than what the server holds; drawers.spec.ts expects the dialog to show
    // the server's state.
    this.annotations.showNote({
      learningContentId: this.contentId(),
      contentFrame: findContentFrame(),
      annotation,
      existingAnnotation: [],
    });
  }

  protected openDeleteDialog(annotation: LearningContentAnnotationDTO): void {
    this.annotations.openDeleteDialog(annotation, findContentFrame());
  }

  protected scrollToAnnotation(annotation: LearningContentAnnotationDTO): void {
    // Only posts a message to the frame; nothing in the drawer changes.
    postToFrame(findContentFrame(), { key: 'MARLUNE_ANNOTATION_SCROLL_INTO_VIEW', annotation });
  }
}
