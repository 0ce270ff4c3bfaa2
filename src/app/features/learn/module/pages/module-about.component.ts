/*
 * Renders a module's logo, title, course, description and trainer from the data loaded for its
 * route. The class asks no server itself; the whole template hangs on one signal, so another
 * module in the route redraws the card and the contact together. Course, description and trainer
 * are left out when the module has none.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { nearestRouteData } from '@app/shared/layout/route-data';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslatePipe } from '@ngx-translate/core';
import { LearningContactComponent } from '../../ui/learning-contact.component';

@Component({
  selector: 'trelva-module-about',
  imports: [LearnersCardComponent, LearningContactComponent, ReadMoreComponent, RouterLink, TranslatePipe],
  template: `
    @let shown = module();
    <trelva-learners-card
      [imageUrl]="shown.logo?.normal"
      [contentPath]="'/learn/modules/' + shown.id + '/about'"
    >
      <div card-title>
        <h2>{{ shown.title }}</h2>
        @if (shown.courseDTO; as course) {
          <a class="subtitle" [routerLink]="['/learn/courses', course.id]">{{ course.title }}</a>
        }
      </div>
      @if (shown.description) {
        <trelva-read-more [content]="shown.description" />
      }
    </trelva-learners-card>
    @if (shown.trainer; as trainer) {
      <trelva-learning-contact [heading]="'trainer' | translate" [person]="trainer" />
    }
  `,
  styles: `
    @use '../../ui/learn';
    @include learn.card-parts;

    :host {
      @include learn.stack;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleAboutComponent {
  /**
   * The key 'details' is shared with the tab container and the overview, so renaming it in the
   * routes affects them as well.
   */
  protected readonly module = nearestRouteData<LearningModuleDTO>('details');
}
