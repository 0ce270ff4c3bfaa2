/*
 * Shows a number of planned posts inside a link-like button; the count comes from the parent, and
 * a click is only reported back, so fetching the number and opening the posts stay with the
 * parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { TranslatePipe } from '@ngx-translate/core';

/** How many of the user's posts wait for their time, with the way to them. */
@Component({
  selector: 'trelva-scheduled-count',
  imports: [SvgIconComponent, TranslateMsgfmtDirective, TranslatePipe],
  template: `
    <trelva-svg-icon icon="schedule--small" />
    {{ 'scheduled_posts_count' | translate }}{{ ':' | translate }}
    <button
      type="button"
      class="link"
      trelvaTranslateMsgfmt
      [translateParams]="{ num: count() }"
      (click)="showPosts.emit()"
    >
      number_of_posts
    </button>
  `,
  styles: ':host { display: flex; align-items: center; gap: 6px; }',
  host: { class: 'details' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduledCountComponent {
  /**
   * Required, so a template that leaves it out doesn't compile; zero is shown like other numbers.
   */
  readonly count = input.required<number>();

  /**
   * Carries no value.
   */
  readonly showPosts = output();
}
