import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A survey of the survey add-on. */
@Component({
  selector: 'trelva-news-ravlex-survey-post-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsRavlexSurveyPostCardComponent {
  readonly surveyId = input.required<number>();
  readonly name = input('');
  /** A translation key. */
  readonly surveyType = input('');
  readonly expirationDate = input<string>();
}
