/*
 * Offers a thumb up and a thumb down and reports which one was pressed. It remembers no choice, so
 * a second press emits again, and the parent decides what a rating leads to.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { RoleplayChatbotFeedbackDTO } from '@app/api/model/roleplay-chatbot-feedback-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Taken from the feedback DTO, so the values emitted in the template are checked against what the
 * API model accepts.
 */
export type Sentiment = RoleplayChatbotFeedbackDTO['sentiment'];

@Component({
  selector: 'trelva-thumbs',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button matIconButton [attr.aria-label]="'thumbs_up' | translate" (click)="rated.emit('POSITIVE')">
      <trelva-svg-icon icon="positive-feedback--medium" size="small" />
    </button>
    <button matIconButton [attr.aria-label]="'thumbs_down' | translate" (click)="rated.emit('NEGATIVE')">
      <trelva-svg-icon icon="negative-feedback--medium" size="small" />
    </button>
  `,
  styles: ':host { display: flex; }',
  host: { class: 'compact' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThumbsComponent {
  /**
   * Emits POSITIVE or NEGATIVE at each click.
   */
  readonly rated = output<Sentiment>();
}
