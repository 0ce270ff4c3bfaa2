import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { QuizImageComponent } from '@app/shared/media/quiz-image.component';
import { YoutubePlayerComponent } from '@app/shared/media/youtube-player/youtube-player.component';
import { mediaKindOf } from './media-kind';
import { QuizAudioComponent } from './quiz-audio.component';
import { QuizDocumentsComponent } from './quiz-documents.component';
import { QuizVideoQuestionComponent } from './quiz-video-question.component';
import { VimeoPlayerComponent } from './vimeo-player.component';

const YOUTUBE_PLAYING = 1;

/** The medium or document of an item, in the view that fits it. */
@Component({
  selector: 'trelva-quiz-attachment',
  imports: [
    QuizAudioComponent,
    QuizDocumentsComponent,
    QuizImageComponent,
    QuizVideoQuestionComponent,
    VimeoPlayerComponent,
    YoutubePlayerComponent,
  ],
  template: `
    @let media = attachment();
    @let url = media.url ?? '';
    @switch (kind()) {
      @case ('audio') {
        <trelva-quiz-audio [audioUrl]="url" (showNext)="started.emit()" />
      }
      @case ('video') {
        <trelva-quiz-video-question
          [videoUrl]="url"
          [videoPoster]="media.large"
          [allowDownload]="isLarge()"
          (showNext)="started.emit()"
        />
      }
      @case ('youtube') {
        <trelva-youtube-player [youtubeUrl]="url" (videoStateChange)="handleStateChange($event.data)" />
      }
      @case ('vimeo') {
        <trelva-vimeo-player [vimeoUrl]="url" (played)="started.emit()" />
      }
      @case ('image') {
        <trelva-quiz-image [logoUrl]="media.large || url" />
      }
      @case ('document') {
        <trelva-quiz-documents
          [file]="url"
          [mime]="media.mime"
          [name]="media.name"
          (opened)="started.emit()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizAttachmentComponent {
  readonly attachment = input.required<MediaDTO>();

  /** The learner has begun to listen, to watch or to read. */
  readonly started = output();

  protected readonly isLarge = isLargeScreen();
  protected readonly kind = computed(() => mediaKindOf(this.attachment()));

  protected handleStateChange(state: number): void {
    if (state === YOUTUBE_PLAYING) {
      this.started.emit();
    }
  }
}
