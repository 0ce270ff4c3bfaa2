/*
 * Sets a heading above an explanation and hands the text and its media on to the read-more
 * component.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';

/**
 * The heading shows even when both inputs are empty, so the parent has to decide whether there is
 * anything to explain.
 */
@Component({
  selector: 'trelva-quiz-explanation',
  imports: [ReadMoreComponent, TranslatePipe],
  template: `
    <h3>{{ 'explanation' | translate }}</h3>
    <trelva-read-more [content]="explanation()" [explanationMedia]="explanationMedia()" />
  `,
  styles: `
    :host {
      display: block;
      padding: 16px;
      border-radius: 8px;
      background: var(--mat-sys-background);
    }

    h3 {
      margin-block-end: 4px;
      font: var(--mat-sys-title-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizExplanationComponent {
  readonly explanation = input<string>();
  /**
   * Both null and undefined are accepted and passed on unchanged.
   */
  readonly explanationMedia = input<MediaDTO | null>();
}
