/*
 * Lists a module's sections as panels and decides which are open, from the address, the learner's
 * progress and what was toggled before. The route data gives the sections; one of them is picked
 * to open first, and a stored set of toggled panels replaces that choice as long as it belongs to
 * the same first section. A change in a task's progress fetches the sections again for their
 * marks. After rendering, the first section is scrolled to and, if it was asked for, focused.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  linkedSignal,
  untracked,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningSectionDTO } from '@app/api/model/learning-section-dto';
import { visitReturnedTo } from '@app/core/learning/learners-route-history.service';
import {
  ExpansionPanelComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { keptInHistory } from '@app/shared/layout/kept-in-history';
import { idInAddress, nearestRouteData, queryParameter } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, catchError, switchMap } from 'rxjs';
import { ContentProgressService } from '../../data/content-progress.service';
import { StatusIconComponent } from '../../ui/status-icon.component';
import { sectionToOpen } from '../data/schedule';
import { ModuleContentListComponent } from '../ui/module-content-list.component';

interface Toggled {
  first?: number;
  openIds: readonly (number | undefined)[];
}

/** A module's sections, which open onto their contents. */
@Component({
  selector: 'trelva-module-content',
  imports: [
    AsyncPipe,
    ExpansionPanelComponent,
    ExpansionPanelHeaderComponent,
    ModuleContentListComponent,
    NgxDatePipe,
    StatusIconComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './module-content.component.html',
  styleUrl: './module-content.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleContentComponent {
  private readonly api = inject(LearningApiService);
  private readonly router = inject(Router);
  private readonly wantedId = queryParameter('sectionId');
  private readonly loaded = nearestRouteData<LearningSectionDTO[]>('sections');
  /** What the learner has opened and closed, as long as the same section opens first. */
  private readonly toggled = keptInHistory<Toggled | undefined>('openSections', undefined);
  private readonly panels = viewChildren(ExpansionPanelComponent, { read: ElementRef<HTMLElement> });

  protected readonly moduleId = idInAddress('moduleId');
  /**
   * Computed from loaded and not from sections: otherwise completing the last task of a section
   * could choose another first section and discard what is open. A parameter that is no number
   * gives NaN, which matches no id.
   */
  protected readonly firstOpenId = computed(() =>
    sectionToOpen(this.loaded(), Number.parseInt(this.wantedId(), 10)),
  );
  /**
   * Takes the refreshed marks through set, and goes back to the route's data when that changes.
   */
  protected readonly sections = linkedSignal(this.loaded);
  protected readonly openIds = computed(() => {
    const [first, toggled] = [this.firstOpenId(), this.toggled()];
    return toggled && toggled.first === first ? toggled.openIds : [first];
  });

  constructor() {
    afterRenderEffect(() => {
      const place = this.loaded().findIndex(({ id }) => id === this.firstOpenId());
      // The signals read in there, such as panels, must not run this effect again, or the page
      // could jump while the learner is reading.
      untracked(() => this.bringIntoView(place));
    });
    // A section's marks depend on the tasks that are ticked off in it.
    inject(ContentProgressService)
      .changes.pipe(
        switchMap(() =>
          this.api.getUserLearningSectionsUsingGET(this.moduleId()).pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(sections => this.sections.set(sections));
  }

  protected setOpen(id: number, isOpen: boolean): void {
    // With section 2 first, opening 3 stores first 2 with the open ids 2 and 3. Taking the id out
    // beforehand keeps it from being listed twice.
    const others = this.openIds().filter(other => other !== id);
    this.toggled.set({ first: this.firstOpenId(), openIds: isOpen ? [...others, id] : others });
  }

  /** Not for somebody who comes back to where they were. Who has chosen a section goes on from there by keyboard. */
  private bringIntoView(place: number): void {
    // Without a section to open, place is -1 and there is no panel, so nothing moves.
    const panel = this.panels()[place]?.nativeElement as HTMLElement | undefined;
    const opening = this.router.lastSuccessfulNavigation();
    if (!panel || opening?.trigger === 'popstate' || visitReturnedTo(opening) !== undefined) {
      return;
    }
    // In a window 800 pixels high a panel at 500 is scrolled to, while one at 300 stays where it
    // is.
    if (panel.getBoundingClientRect().top > window.innerHeight / 2) {
      panel.scrollIntoView();
    }
    if (this.wantedId()) {
      // Focus would otherwise scroll by itself and override the decision above.
      panel.querySelector('button')?.focus({ preventScroll: true });
    }
  }
}
