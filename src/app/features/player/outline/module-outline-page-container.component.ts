/*
 * Keeps the outline of a module in step with the route, the screen size and two events from the
 * bus. The route's resolved sidebar feeds `sidebar`, which a reload can overwrite; panels, the
 * current panel and the open panels derive from it in turn. `isOpen` decides whether the outline
 * shows, and on small screens it is tied to a history entry as well. A change of content scrolls
 * the page area back to its top.
 */
import { CdkScrollable } from '@angular/cdk/scrolling';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  linkedSignal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterOutlet } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { ModuleSidebarDTO } from '@app/api/model/module-sidebar-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectRouteParams } from '@app/core/store';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import {
  ExpansionPanelComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { routeData } from '@app/shared/layout/route-data';
import { LatestRequest } from '@app/shared/lists/paged-list/latest-request';
import { pageCover } from '@app/shared/layout/page-cover';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ModuleSidenavContentListComponent } from './module-sidenav-content-list.component';

/** Stands for the one panel of a module without sections. */
const ALL_CONTENT = -1;

/** The structure of a module beside the pages of its contents; on phones in their place. */
@Component({
  selector: 'trelva-module-outline-page-container',
  imports: [
    CdkScrollable,
    ExpansionPanelComponent,
    ExpansionPanelHeaderComponent,
    MatTooltip,
    ModuleSidenavContentListComponent,
    RouterOutlet,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './module-outline-page-container.component.html',
  styleUrl: './module-outline-page-container.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleOutlinePageContainerComponent {
  private readonly api = inject(LearningApiService);
  private readonly params = inject(Store).selectSignal(selectRouteParams);
  private readonly resolved = routeData<ModuleSidebarDTO | undefined>('sidebar');
  private readonly pageArea = viewChild.required<ElementRef<HTMLElement>>('pageArea');
  private readonly reloading = new LatestRequest();
  /**
   * Holds what was resolved or reloaded last: a reload writes to it, and newly resolved data
   * replaces that.
   */
  private readonly sidebar = linkedSignal(this.resolved);

  protected readonly isLarge = isLargeScreen();
  /**
   * Open on large screens and closed on small ones. A toggle holds until the screen changes from
   * one to the other, which resets it.
   */
  protected readonly isOpen = linkedSignal(this.isLarge);
  protected readonly moduleId = computed(() => Number.parseInt(this.params()['moduleId'], 10));
  /**
   * NaN while no content is in the route; it equals no `appId`, so no section counts as current.
   */
  protected readonly contentId = computed(() => Number.parseInt(this.params()['contentId'], 10));

  /**
   * Missing and empty `sections` are treated alike: one panel with the id -1 takes the module's
   * own contents, or an empty list before there is a sidebar.
   */
  protected readonly panels = computed(() => {
    const { sections, content } = this.sidebar() ?? {};
    return sections?.length
      ? sections.map(({ section, content }) => ({ ...section, contents: content ?? [] }))
      : [{ id: ALL_CONTENT, title: undefined, behindSchedule: false, contents: content ?? [] }];
  });
  /**
   * The first match wins: if content 9 is in sections 1 and 2, the result is 1. The panel without
   * a section matches any content.
   */
  private readonly currentPanelId = computed(
    () =>
      this.panels().find(
        ({ id, contents }) => id === ALL_CONTENT || contents.some(({ appId }) => appId === this.contentId()),
      )?.id,
  );
  /**
   * Starts over when the current panel's id changes: going from section 1 to 2 turns [1] into [2]
   * and drops panels opened by hand. A move within a section, or a reload that leaves the id as it
   * is, keeps them.
   */
  protected readonly openPanelIds = linkedSignal(() => [this.currentPanelId()]);

  constructor() {
    const bus = inject(EventBusService);
    bus
      .on('toggle_drawer')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.toggle());
    bus
      .on('REFRESH_SIDENAV_CONTENT')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.reload());
    effect(() => {
      // A late answer may be about the module before.
      this.resolved();
      // Untracked, so that only newly resolved data runs this effect, not signals that `abandon`
      // might read.
      untracked(() => this.reloading.abandon());
    });
    // On phones it covers the page.
    const historyEntry = pageCover(() => this.isOpen.set(false));
    // Covers all four cases: open on a small screen enters the history entry; closing, or growing
    // to a large screen, removes it.
    effect(() => (this.isOpen() && !this.isLarge() ? historyEntry.enter() : historyEntry.remove()));
    afterRenderEffect(() => {
      // Read only to make the effect depend on it.
      this.contentId();
      this.scrollToTop();
    });
  }

  protected toggle(): void {
    this.isOpen.update(isOpen => !isOpen);
  }

  protected setExpanded(panelId: number, isExpanded: boolean): void {
    // Builds a new array, since a signal ignores an update that returns the same one. Closing
    // filters out each copy of the id.
    this.openPanelIds.update(ids => (isExpanded ? [...ids, panelId] : ids.filter(id => id !== panelId)));
  }

  protected scrollToTop(): void {
    this.pageArea().nativeElement.scrollTop = 0;
  }

  private reload(): void {
    // The learner may be on the way out of the module already.
    if (this.moduleId()) {
      // An empty answer leaves the shown outline in place.
      this.reloading.run(
        () => this.api.getModuleSidebarUsingGET(this.moduleId()),
        sidebar => this.sidebar.update(shown => sidebar ?? shown),
      );
    }
  }
}
