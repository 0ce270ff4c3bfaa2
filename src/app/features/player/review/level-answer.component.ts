/*
 * Derives what the row of one played item needs beyond the item itself: whether its question is
 * single choice and which icon stands for its medium. Both are computed from `item`, so they
 * follow when another item is bound. Whether the row is open is the only state kept here.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  ExpansionPanelComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { QuizImageComponent } from '@app/shared/media/quiz-image.component';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { MediaKind, mediaKindOf } from '../media/media-kind';
import { QuizAttachmentComponent } from '../media/quiz-attachment.component';
import { isSingleChoice } from '../questions/answer-options';
import { AnswerVerdictComponent } from '../questions/answer-verdict.component';
import { MultipleChoiceComponent } from '../questions/multiple-choice.component';
import { QuizSingleChoiceQuestionComponent } from '../questions/quiz-single-choice-question.component';
import { PlayedItem } from './played-level-view';

/**
 * A full Record, so a new `MediaKind` won't compile until it has an icon. The three kinds of video
 * share one.
 */
const MEDIA_ICONS: Record<MediaKind, IconName> = {
  audio: 'audio--small',
  video: 'video--small',
  youtube: 'video--small',
  vimeo: 'video--small',
  image: 'image--small',
  document: 'document--small',
};

/** One item of a played level: a row with its points that opens to the question and the answer, or to the medium. */
@Component({
  selector: 'trelva-level-answer',
  imports: [
    AnswerVerdictComponent,
    ExpansionPanelComponent,
    ExpansionPanelHeaderComponent,
    MultipleChoiceComponent,
    QuizAttachmentComponent,
    QuizImageComponent,
    QuizSingleChoiceQuestionComponent,
    SvgIconComponent,
    TranslateMsgfmtDirective,
    TranslatePipe,
  ],
  templateUrl: './level-answer.component.html',
  styleUrl: './level-answer.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LevelAnswerComponent {
  readonly item = input.required<PlayedItem>();

  /**
   * Belongs to this row alone; opening it doesn't change the state of other rows.
   */
  protected readonly isOpen = signal(false);
  /**
   * False for every type but 'ITEM_4OPT', including 'ITEM_ATTACHMENT', so false alone doesn't mean
   * a question with several answers.
   */
  protected readonly isSingle = computed(() => isSingleChoice(this.item()));
  /**
   * A missing or null attachment is passed as an empty object, so `mediaKindOf` decides the icon
   * in that case too. The item's `image` plays no part.
   */
  protected readonly mediaIcon = computed(() => MEDIA_ICONS[mediaKindOf(this.item().attachment ?? {})]);
}
