import { ContentType } from '@app/api/model/app-public-dto';
import { ItemPublicDTO, ItemType } from '@app/api/model/item-public-dto';
import { LotResponseResultDTO } from '@app/api/model/lot-response-result-dto';
import { LtiLaunchDTO } from '@app/api/model/lti-launch-dto';
import { QuizType } from '@app/api/model/quiz-play-details';
import { ResponseItem } from '@app/api/model/response-lot-list-dto';
import { isFramed } from '../../data/content-kind';

/** How the levels of a content are walked through. */
export type InternalQuizType = 'BASIC' | 'LESSON' | 'SBL' | 'IFRAME';

export type QuizPageType = 'START' | 'SCQ' | 'MCQ' | 'ATTACHMENT' | 'END' | 'IFRAME';

/** The ways on: the next step, the next level, done with the content, or out of it. */
export type QuizProceedAction = 'STEP' | 'LEVEL' | 'FINISH' | 'EXIT';

/** One page of a level. */
export interface QuizStep {
  pageType: QuizPageType;
  questionData?: ItemPublicDTO;
  opponentResponse?: ResponseItem;
  /** From 0, among the questions of the level; -1 for an attachment. */
  currentQuestionIndex?: number;
  totalQuestionCount?: number;
  externalContentLaunchUrl?: string;
  ltiLaunch?: Partial<LtiLaunchDTO>;
}

const PAGE_TYPES: Partial<Record<ItemType, QuizPageType>> = {
  ITEM_ATTACHMENT: 'ATTACHMENT',
  ITEM_4OPT: 'SCQ',
};

export function getInternalQuizType(contentType?: ContentType, quizType?: QuizType): InternalQuizType {
  if (contentType === 'SBL') {
    return 'SBL';
  }
  if (isFramed(contentType)) {
    return 'IFRAME';
  }
  return quizType === 'LESSON' ? 'LESSON' : 'BASIC';
}

export function buildQuizSteps(
  details: { launchUrl?: string; app: { launchUrl?: string } },
  scheme: InternalQuizType,
  items: readonly ItemPublicDTO[],
  opponentResponses: readonly ResponseItem[] = [],
  ltiLaunch: Partial<LtiLaunchDTO> = {},
): QuizStep[] {
  if (scheme === 'IFRAME') {
    const externalContentLaunchUrl = details.app.launchUrl || details.launchUrl;
    return [{ pageType: 'IFRAME', questionData: items[0], externalContentLaunchUrl, ltiLaunch }];
  }
  const questions = items.filter(item => item.itemType !== 'ITEM_ATTACHMENT');
  const totalQuestionCount = questions.length;
  const steps = items.map((item, index): QuizStep => ({
    pageType: PAGE_TYPES[item.itemType] ?? 'MCQ',
    questionData: item,
    opponentResponse: opponentResponses[index],
    currentQuestionIndex: questions.indexOf(item),
    totalQuestionCount,
  }));
  const start: QuizStep[] = scheme === 'BASIC' ? [{ pageType: 'START', totalQuestionCount }] : [];
  return [...start, ...steps, { pageType: 'END' }];
}

/** Where a submitted level leads by itself; nowhere when its results are to be shown. */
export function actionAfterSubmission(
  scheme: InternalQuizType,
  { isPlayable, playStatus }: Pick<LotResponseResultDTO, 'isPlayable' | 'playStatus'>,
): QuizProceedAction | undefined {
  if (scheme !== 'BASIC' && isPlayable && playStatus === 'CONTINUE') {
    return 'LEVEL';
  }
  return scheme === 'LESSON' ? 'EXIT' : undefined;
}
