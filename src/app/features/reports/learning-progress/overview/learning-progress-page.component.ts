import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningProgressCoursesTableComponent } from './learning-progress-courses-table.component';
import { LearningProgressModulesTableComponent } from './learning-progress-modules-table.component';

/** How far the learners have got, course by course or module by module. */
@Component({
  selector: 'trelva-learning-progress-page',
  imports: [
    LearningProgressCoursesTableComponent,
    LearningProgressModulesTableComponent,
    MatButtonToggle,
    MatButtonToggleGroup,
    TranslatePipe,
  ],
  template: `
    <section class="page page-full">
      <header class="page-header sticky-header">
        <h1>{{ 'learning_progress' | translate }}</h1>
        <mat-button-toggle-group
          hideSingleSelectionIndicator
          [attr.aria-label]="'learning_progress' | translate"
          [(value)]="type"
        >
          <mat-button-toggle value="COURSE">{{ 'courses' | translate }}</mat-button-toggle>
          <mat-button-toggle value="MODULE">{{ 'modules' | translate }}</mat-button-toggle>
        </mat-button-toggle-group>
      </header>
      @if (type() === 'MODULE') {
        <trelva-learning-progress-modules-table />
      } @else {
        <trelva-learning-progress-courses-table />
      }
    </section>
  `,
  styles: `
    .page-header {
      margin-block: -12px 12px;
      padding-block: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningProgressPageComponent {
  protected readonly type = signal<'COURSE' | 'MODULE'>('COURSE');
}
