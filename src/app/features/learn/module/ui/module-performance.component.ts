/*
 * Builds the performance card of a module: the total with its meter, a warning when behind
 * schedule, and a row for each section. The needle's angle and the started flag are computed from
 * the performance input and go down to the points component. The module id is only passed through
 * to the sections, whose links need it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ModulePerformance, needleAngle } from '../data/performance';
import { ModulePerformancePointsComponent } from './module-performance-points.component';
import { ModulePerformanceSectionComponent } from './module-performance-section.component';

/**
 * The info icon can take the focus and carries the hint as its label, so the text also reaches
 * people who cannot hover over it.
 */
@Component({
  selector: 'trelva-module-performance',
  imports: [
    InfoPanelComponent,
    MatTooltip,
    ModulePerformancePointsComponent,
    ModulePerformanceSectionComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let hint = 'performance_based_current_earned_points' | translate;
    <header>
      <h2>{{ 'my_performance' | translate }}</h2>
      <span role="img" tabindex="0" [attr.aria-label]="hint" [matTooltip]="hint">
        <trelva-svg-icon icon="info--small" />
      </span>
    </header>
    <trelva-module-performance-points
      [totalPointsEarned]="performance().totalPointsEarned"
      [totalPoints]="performance().totalPoints"
      [rotateDeg]="rotateDeg()"
      [isStarted]="isStarted()"
    />
    @if (behindSchedule()) {
      <trelva-info-panel>
        <trelva-svg-icon icon="warning--small" />
        {{ 'behind_schedule_affect_the_performance_level' | translate }}
      </trelva-info-panel>
    }
    @if (performance().sections?.length) {
      <div class="sections">
        @for (section of performance().sections; track section.id) {
          <trelva-module-performance-section [section]="section" [moduleId]="moduleId()" />
        }
      </div>
    }
  `,
  styles: `
    @use '../../ui/learn';

    :host {
      @include learn.stack(20px);
    }

    header {
      @include learn.fact;

      > span {
        display: flex;
        color: var(--mat-sys-on-surface-variant);
      }
    }

    :host > trelva-info-panel {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 8px 12px;

      > trelva-svg-icon {
        color: var(--warning);
      }
    }

    .sections {
      margin-block-end: -12px;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModulePerformanceComponent {
  /**
   * Has to be replaced, not changed in place: the signal reacts to a new reference, and the
   * computed values below would otherwise keep their old results.
   */
  readonly performance = input.required<ModulePerformance>();
  /**
   * Decides on the warning alone. The sections bring their own behindSchedule marks, and nothing
   * here derives one from the other.
   */
  readonly behindSchedule = input(false);
  readonly moduleId = input.required<number>();

  protected readonly rotateDeg = computed(() => needleAngle(this.performance()));
  /**
   * Started means that at least one learning content or section is present, not that points were
   * earned. One section with 0 points counts as started; two missing or empty lists do not.
   */
  protected readonly isStarted = computed(() => {
    const { learningContents, sections } = this.performance();
    return !!(learningContents?.length || sections?.length);
  });
}
