/*
 * Frames a module's pages with a header and a row of tabs, and shows the chosen page in the router
 * outlet below. A tab's key does three jobs: it is handed over to open the tab, compared to mark
 * the active one, and translated for the label. The module's title is both the header and the name
 * of the tab bar for screen readers.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatTabLink, MatTabNav, MatTabNavPanel } from '@angular/material/tabs';
import { RouterOutlet } from '@angular/router';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { nearestRouteData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { LearnerTabs } from '../../data/learner-tabs';
import { LearnerHeaderComponent } from '../../ui/learner-header.component';

@Component({
  selector: 'trelva-module-page-container',
  imports: [LearnerHeaderComponent, MatTabLink, MatTabNav, MatTabNavPanel, RouterOutlet, TranslatePipe],
  template: `
    <section class="page">
      <trelva-learner-header [text]="module().title" />
      <nav mat-tab-nav-bar [mat-stretch-tabs]="false" [tabPanel]="panel" [attr.aria-label]="module().title">
        @for (tab of tabKeys; track tab) {
          <button mat-tab-link type="button" [active]="tabs.active() === tab" (click)="tabs.open(tab)">
            {{ tab | translate }}
          </button>
        }
      </nav>
      <mat-tab-nav-panel #panel><router-outlet /></mat-tab-nav-panel>
    </section>
  `,
  styles: `
    @use '../../ui/learn';

    .page {
      @include learn.page;
    }

    nav {
      margin-block: -16px var(--page-gap);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModulePageContainerComponent {
  protected readonly module = nearestRouteData<LearningModuleDTO>('details');
  /**
   * The template leaves both questions to this object: which tab is active, and how to get to
   * another one.
   */
  protected readonly tabs = new LearnerTabs();
  /** Each is a path and the key of its text. */
  protected readonly tabKeys = ['overview', 'content', 'about'];
}
