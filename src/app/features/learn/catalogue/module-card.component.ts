/*
 * Lays out one learning module as a card in a list. The title and the content button lead to the
 * module's content, the card itself is given the about page, and a second link leads to the course
 * if the module belongs to one. The status area exists only when there is something to put in it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PlayNextLinkComponent } from '../ui/play-next-link.component';
import { BehindScheduleComponent } from '../ui/behind-schedule.component';

@Component({
  selector: 'trelva-module-card',
  imports: [
    BehindScheduleComponent,
    LearnersCardComponent,
    MatButton,
    PlayNextLinkComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    @let shown = module();
    @let address = '/learn/modules/' + shown.id;
    <trelva-learners-card
      class="linked-card in-list"
      [imageUrl]="shown.logo?.url"
      [spinnerValue]="shown.progress"
      [contentPath]="address + '/about'"
    >
      <div card-title>
        <h3 class="ellipsis">
          <a class="main-link" [routerLink]="address + '/content'">{{ shown.title }}</a>
        </h3>
        @if (shown.courseDTO; as course) {
          <a class="subtitle ellipsis" [routerLink]="['/learn/courses', course.id]">{{ course.title }}</a>
        }
      </div>
      @if (shown.behindSchedule || shown.progress === 1) {
        <div card-status>
          @if (shown.behindSchedule) {
            <trelva-behind-schedule />
          }
          @if (shown.progress === 1) {
            <span class="tag success">{{ 'completed' | translate }}</span>
          }
        </div>
      }
      <div card-buttons>
        <a matButton="outlined" [routerLink]="address + '/content'">{{ 'content' | translate }}</a>
        <trelva-play-next-link appearance="tonal" [module]="shown" />
      </div>
    </trelva-learners-card>
  `,
  styles: `
    @use '../ui/learn';
    @include learn.card-parts;
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleCardComponent {
  /**
   * Progress is compared with exactly 1, so a module at 0.99 gets no completed tag. Behind
   * schedule is tested independently, so both tags can appear together. The id goes into the
   * addresses: module 5 links to /learn/modules/5/content and /learn/modules/5/about.
   */
  readonly module = input.required<LearningModuleDTO>();
}
