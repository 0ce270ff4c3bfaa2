import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';

/** What the end of a level shows: its own result, the verdict of a test, or the result of the whole content. */
export type ResultView = 'level' | 'passFail' | 'content';

type Content = Pick<QuizPlayDetailsDTO, 'totalCount'> & {
  app: Pick<QuizPlayDetailsDTO['app'], 'contentType' | 'isTest'>;
};

export function firstResultView(content: Content, sequence: number): ResultView {
  if (sequence === content.totalCount && content.app.contentType === 'SBL') {
    return 'content';
  }
  return content.totalCount === 1 ? viewAfterLastLevel(content) : 'level';
}

export function viewAfterLastLevel({ app }: Content): ResultView {
  return app.isTest ? 'passFail' : 'content';
}
