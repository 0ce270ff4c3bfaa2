/*
 * Shows one section as an expansion panel, with status, title, lateness and points in the header
 * and the completed contents in the body. The panel reports when it opens or closes, isOpen keeps
 * that, and both the arrow and the body follow the signal. The list of contents exists only while
 * the panel is open.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import {
  ExpansionPanelComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { StatusIconComponent } from '../../ui/status-icon.component';
import { PerformanceSection } from '../data/performance';
import { ModulePerformanceContentsComponent } from './module-performance-contents.component';
import { PointsComponent } from './points.component';

/**
 * A completed section gets the done icon whatever its progress. Otherwise the spinner and its
 * tooltip share one number, with a missing progress counting as 0, so 0 reads as not started and
 * 30 as in progress. The late icon is decided separately and can stand beside either.
 */
@Component({
  selector: 'trelva-module-performance-section',
  imports: [
    ExpansionPanelComponent,
    ExpansionPanelHeaderComponent,
    MatTooltip,
    ModulePerformanceContentsComponent,
    PointsComponent,
    ProgressSpinnerComponent,
    StatusIconComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let shown = section();
    <trelva-expansion-panel (expanded)="isOpen.set($event)">
      <trelva-expansion-panel-header>
        @let progress = shown.progress ?? 0;
        @if (shown.completed) {
          <trelva-status-icon status="done" />
        } @else {
          <trelva-progress-spinner
            [spinnerDiameter]="24"
            [spinnerStrokeWidth]="3"
            [displayValue]="false"
            [spinnerValue]="progress"
            [matTooltip]="(progress ? 'in_progress' : 'not_started') | translate"
          />
        }
        <span class="title">{{ shown.title }}</span>
        @if (shown.behindSchedule) {
          <trelva-status-icon status="late" />
        }
        <trelva-points class="details" [earned]="shown.earnedPoints" [total]="shown.totalPoints" />
        <trelva-svg-icon [icon]="isOpen() ? 'open-expander--small' : 'close-expander--small'" />
      </trelva-expansion-panel-header>
      @if (isOpen()) {
        <trelva-module-performance-contents
          [contents]="shown.learningContents"
          [moduleId]="moduleId()"
          [sectionId]="shown.id"
        />
      }
    </trelva-expansion-panel>
  `,
  styles: `
    @use 'text';
    @use '../../ui/learn';

    :host {
      @include learn.hairline-above;

      display: block;
    }

    trelva-expansion-panel-header {
      display: flex;
      align-items: center;
      gap: 12px;
      padding-block: 12px;
    }

    .title {
      @include text.lines(2);

      flex: 1;
      font: var(--mat-sys-title-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModulePerformanceSectionComponent {
  /**
   * Its id is handed on as sectionId and so ends up in the address of the link to all contents.
   */
  readonly section = input.required<PerformanceSection>();
  readonly moduleId = input.required<number>();

  /**
   * Written only by the panel's event. Setting it elsewhere would change the arrow and the body
   * without telling the panel.
   */
  protected readonly isOpen = signal(false);
}
