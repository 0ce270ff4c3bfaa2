/*
 * Shows the post editor's image choice and its schedule switch in three states each. The class
 * prepares one form per state, and the constructor then fills and locks some of the image forms
 * before the template is first drawn.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { formControl } from '@app/shared/forms/field/form-control';
import { plannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { DateTimeScheduleComponent } from '@app/shared/posts/post-editor/date-time-schedule.component';
import { NewsChangeAvatarComponent } from '@app/shared/posts/post-editor/news-change-avatar.component';
import { postLogoForm, toPostLogo } from '@app/shared/posts/post-editor/post-logo';
import { PICTURE } from '../samples';
import { StateComponent } from '../state.component';

const IMAGE = { mediaUUID: '1', url: PICTURE };

@Component({
  selector: 'trelva-post-editor-showcase',
  imports: [DateTimeScheduleComponent, NewsChangeAvatarComponent, StateComponent],
  template: `
    <trelva-state name="image: none, the author's, disabled">
      @for (logo of logos; track logo) {
        <trelva-news-change-avatar
          [avatarDetails]="{ screenName: 'Elena Marti', avatar: image }"
          [enterpriseDetails]="{ logo: image }"
          [parentForm]="logo"
        />
      }
    </trelva-state>
    <trelva-state name="schedule: off, on, of a published post">
      @for (schedule of schedules; track schedule) {
        <trelva-date-time-schedule
          [disableSchedulePostToggle]="$last"
          [isSchedulePostEnabled]="schedule.isOn"
          [scheduleTimestampForm]="schedule.form"
        />
      }
    </trelva-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostEditorShowcase {
  protected readonly image = IMAGE;
  /**
   * Three separate forms, since a shared one would put all three images in the same state.
   */
  protected readonly logos = [postLogoForm(), postLogoForm(), postLogoForm()];
  /**
   * Only the second schedule is on. The template locks the switch of the last one, which stands
   * for the published post. Months count from zero, so the time is 5 March 2098 at 07:30 local
   * time, far enough ahead to count as the future.
   */
  protected readonly schedules = [false, true, false].map(isOn => ({
    isOn: formControl(isOn),
    form: plannedTimeForm(new Date(2098, 2, 5, 7, 30)),
  }));

  constructor() {
    // The first form is skipped and keeps its initial value; the second and third get the picture
    // as a PROFILE logo.
    this.logos.slice(1).forEach(logo => logo.setValue(toPostLogo(IMAGE, 'PROFILE')));
    this.logos[2]?.disable();
  }
}
