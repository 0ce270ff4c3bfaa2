/*
 * Lists the media of a quiz, each with an icon for its type, its name and, where it has one, its
 * length in minutes. The list comes in through a single input and goes straight to the template.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-quiz-details-media',
  imports: [MimeIconComponent, TranslatePipe],
  template: `
    <ul>
      @for (media of medias(); track $index) {
        <li>
          <trelva-mime-icon simpleLineIcon [mime]="media.mime" />
          <span class="ellipsis">{{ media.name }}</span>
          @if (media.lengthMinutes; as minutes) {
            <span class="details">{{ 'quiz_media_duration_minutes' | translate: { minutes } }}</span>
          }
        </li>
      }
    </ul>
  `,
  styles: `
    @use 'plain';
    @use '../../ui/learn';

    ul {
      @include plain.list;
      @include learn.stack(8px);
    }

    li {
      display: grid;
      grid-template-columns: 16px minmax(0, max-content) max-content;
      align-items: center;
      gap: 8px;
    }

    trelva-mime-icon {
      display: flex;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizDetailsMediaComponent {
  /**
   * Without a value the loop draws no items and only the empty list element remains. A length of 0
   * is falsy and shows no duration, just like a missing one.
   */
  readonly medias = input<QuizPlayDetailsDTO['includedMedia']>();
}
