import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PendingSurveyDTO } from '@app/api/model/pending-survey-dto';

/** A survey that waits for the reader's answers. */
@Component({
  selector: 'trelva-news-survey-post-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveyPostCardComponent {
  readonly survey = input.required<PendingSurveyDTO>();
}
