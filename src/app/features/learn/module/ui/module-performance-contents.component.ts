/*
 * Lists the contents completed in a section, each as a link with its points, followed by a link to
 * the module's contents. Heading and list disappear when there is nothing to list, while the
 * closing link stays. All data comes in through inputs, and the component keeps no state.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ContentPerformance } from '@app/api/model/learning-module-performance-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { PointsComponent } from './points.component';

@Component({
  selector: 'trelva-module-performance-contents',
  imports: [PointsComponent, RouterLink, TranslatePipe],
  template: `
    @if (contents().length) {
      <h3 class="details">{{ 'completed_contents' | translate }}</h3>
      <ul>
        @for (content of contents(); track content.id) {
          <li>
            <a [routerLink]="['/learn', moduleId(), 'content', content.id]">
              <span class="ellipsis">{{ content.title }}</span>
              <trelva-points class="details" [earned]="content.earnedPoints" [total]="content.totalPoints" />
            </a>
          </li>
        }
      </ul>
    }
    <a
      class="all"
      [routerLink]="['/learn/modules', moduleId(), 'content']"
      [queryParams]="{ sectionId: sectionId() }"
    >
      {{ 'view_all_contents' | translate }}
    </a>
  `,
  styles: `
    @use 'plain';
    @use '../../ui/learn';

    :host {
      @include learn.stack(4px);

      padding: 0 28px 16px 36px;
    }

    ul {
      @include plain.list;

      max-height: 272px;
      overflow-y: auto;
    }

    li > a {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      gap: 12px;
      padding-block: 6px;
      outline-offset: -2px;
      color: inherit;
    }

    .all {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModulePerformanceContentsComponent {
  /**
   * Rows are tracked by content id, so ids have to be unique within the array.
   */
  readonly contents = input.required<readonly ContentPerformance[]>();
  /**
   * Part of both addresses: module 5 with content 9 gives /learn/5/content/9 for the row and
   * /learn/modules/5/content for the closing link.
   */
  readonly moduleId = input.required<number>();
  /**
   * Becomes a query parameter of the closing link; the router drops it while it is undefined.
   */
  readonly sectionId = input<number>();
}
