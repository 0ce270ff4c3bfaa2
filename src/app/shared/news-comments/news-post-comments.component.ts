import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { FormControl } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';

/** The bar in which a comment is written or changed. */
@Component({
  selector: 'trelva-news-post-comments',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPostCommentsComponent {
  readonly avatar = input<MediaDTO>();
  readonly screenName = input('');
  /** Disabled while its text is being sent. */
  readonly commentField = input.required<FormControl<string>>();
  /** A translation key. */
  readonly actionButtonText = input('news_post_bt');

  readonly closeComments = output();
  readonly addNewComment = output();
}
