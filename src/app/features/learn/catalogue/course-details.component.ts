/*
 * Shows a course together with its modules, which come from two sources. The course is read from
 * the route data, while the modules are requested separately with its id, so a failed request for
 * them leaves the course on the page and can be repeated.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningCourseDTO } from '@app/api/model/learning-course-dto';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { nearestRouteData } from '@app/shared/layout/route-data';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslatePipe } from '@ngx-translate/core';
import { LearnerHeaderComponent } from '../ui/learner-header.component';

@Component({
  selector: 'trelva-course-details',
  imports: [
    LearnerHeaderComponent,
    LearnersCardComponent,
    ProgressSpinnerComponent,
    ReadMoreComponent,
    RecordStateComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './course-details.component.html',
  styleUrl: './course-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CourseDetailsComponent {
  private readonly api = inject(LearningApiService);

  /**
   * A signal rather than a plain value, and therefore usable directly as the query below.
   */
  protected readonly course = nearestRouteData<LearningCourseDTO>('details');
  /**
   * Holds the modules apart from the course, with a loading and a failure state of its own.
   */
  protected readonly modules = new LoadedRecord({
    query: this.course,
    // Takes just the id out of the course that the query supplies.
    load: ({ id }) => this.api.getUserLearningCourseModulesUsingGET(id),
  });
}
