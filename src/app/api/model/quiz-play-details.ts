/*
 * Offers the enumerations of quizzes in one place. Quiz types and badges are defined here, while
 * play status, play success and content type are the very objects of other models, so a value
 * added there appears here too.
 */
import { AppPublicDTO } from './app-public-dto';
import { EnumValue, enumOf } from './enum-of';
import { LotResponseResultDTO } from './lot-response-result-dto';

export type QuizType = EnumValue<typeof QuizPlayDetails.QuizTypeEnum>;
export type Badge = EnumValue<typeof QuizPlayDetails.BadgeEnum>;

export const QuizPlayDetails = {
  QuizTypeEnum: enumOf('QUIZ', 'TEST', 'LESSON'),
  PlayStatusEnum: LotResponseResultDTO.PlayStatusEnum,
  PlaySuccessEnum: LotResponseResultDTO.PlaySuccessEnum,
  ContentTypeEnum: AppPublicDTO.ContentTypeEnum,
  BadgeEnum: enumOf('GOLD', 'SILVER', 'BRONZE', 'NOTHING'),
};
