import { AppPublicDTO } from './app-public-dto';
import { enumOf } from './enum-of';
import { LotResponseResultDTO } from './lot-response-result-dto';

export const QuizPlayDetails = {
  QuizTypeEnum: enumOf('QUIZ', 'TEST', 'LESSON'),
  PlayStatusEnum: LotResponseResultDTO.PlayStatusEnum,
  PlaySuccessEnum: LotResponseResultDTO.PlaySuccessEnum,
  ContentTypeEnum: AppPublicDTO.ContentTypeEnum,
  BadgeEnum: enumOf('GOLD', 'SILVER', 'BRONZE', 'NOTHING'),
};
