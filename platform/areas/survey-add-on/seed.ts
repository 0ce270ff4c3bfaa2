/*
 * Holds the add-on surveys that a company starts with; a negative timeAgo lies ahead, here twelve
 * days, and index.ts adds `link`.
 */
import type { RavlexSurveyDTO } from '../../../src/app/api/model/ravlex-survey-dto';
import { perCompany, timeAgo } from '../../core/company';

export const addOnSurveySeeds = perCompany<Omit<RavlexSurveyDTO, 'link'>[]>({
  harbourpine: [],
  bergblick: [
    {
      id: 851,
      name: 'Teamklima: Wie arbeiten wir zusammen?',
      surveyType: 'Survey',
      expirationDate: timeAgo(-24 * 12),
    },
  ],
});
