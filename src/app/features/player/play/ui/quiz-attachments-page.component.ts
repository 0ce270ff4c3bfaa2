import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { VimeoService } from '@app/shared/media/vimeo.service';
import { YouTubeService } from '@app/shared/media/youtube-player/youtube.service';
import { mediaKindOf } from '../../media/media-kind';
import { QuizAttachmentComponent } from '../../media/quiz-attachment.component';
import { TakeFocusDirective } from '../../ui/take-focus.directive';

/** A step with something to hear, see or read. The way on shows once the learner has begun with it. */
@Component({
  selector: 'trelva-quiz-attachments-page',
  imports: [MatButton, QuizAttachmentComponent, SvgIconComponent, TakeFocusDirective, TranslatePipe],
  template: `
    @let item = questionData();
    <section class="card" trelvaTakeFocus [attr.aria-label]="item.title || ('attachment' | translate)">
      @if (item.title) {
        <h2>{{ item.title }}</h2>
      }
      @if (item.details) {
        <p class="reading">{{ item.details }}</p>
      }
      @if (item.attachment; as attachment) {
        <trelva-quiz-attachment [attachment]="attachment" (started)="hasStarted.set(true)" />
      }
    </section>
    @if (showNextButton()) {
      <footer>
        <button matButton="filled" type="button" (click)="goNext.emit()">
          {{ (isLastStep() ? 'mark_as_completed' : 'next') | translate }}
          <trelva-svg-icon icon="next--medium" size="small" />
        </button>
      </footer>
    }
  `,
  styleUrl: './_step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizAttachmentsPageComponent {
  private readonly vimeo = inject(VimeoService);
  private readonly youtube = inject(YouTubeService);

  readonly questionData = input.required<ItemPublicDTO>();
  readonly isPlayedBefore = input(false);
  readonly isLastStep = input(false);

  readonly goNext = output();

  protected readonly hasStarted = signal(false);
  protected readonly showNextButton = computed(
    () => !this.canBeStarted() || this.isPlayedBefore() || this.hasStarted(),
  );

  /** Neither a picture can, nor a link that leads to no video. */
  private readonly canBeStarted = computed(() => {
    const { attachment } = this.questionData();
    if (!attachment?.url) {
      return false;
    }
    switch (mediaKindOf(attachment)) {
      case 'image':
        return false;
      case 'youtube':
        return this.youtube.validURL(attachment.url);
      case 'vimeo':
        return this.vimeo.validURL(attachment.url);
      default:
        return true;
    }
  });
}
