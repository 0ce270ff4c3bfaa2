import { ContentType } from '@app/api/model/app-public-dto';
import { QuizType } from '@app/api/model/quiz-play-details';
import { TextKey } from '@app/core/language/text-key';

export const QUIZ_TYPE_LABELS: Record<QuizType, TextKey> = {
  QUIZ: 'quiz',
  TEST: 'quiz_type_test',
  LESSON: 'quiz_type_lesson',
};

const FRAMED: readonly (ContentType | undefined)[] = ['XAPI', 'TASKBASE', 'HTML', 'LTI'];

/** Made elsewhere and shown in a frame, as one single step. */
export function isFramed(contentType: ContentType | undefined): boolean {
  return FRAMED.includes(contentType);
}
