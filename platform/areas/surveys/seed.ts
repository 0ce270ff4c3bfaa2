/*
 * Holds example surveys for two companies and hands them over, keyed by company, as surveySeeds.
 * Each seed takes its content fields from SurveyDTO and adds an author, recipients and an age in
 * hours. Nothing here carries an id: people and teams appear by name, and the age is relative, so
 * whatever reads the seeds has to turn these into real records.
 */
import type { SurveyDTO } from '../../../src/app/api/model/survey-dto';
import { perCompany } from '../../core/company';
import { DAY } from '../../core/time';

interface SurveySeed extends Pick<
  SurveyDTO,
  | 'title'
  | 'description'
  | 'status'
  | 'questions'
  | 'isAnonymousSurvey'
  | 'durationLimit'
  | 'closingDate'
  | 'goLiveDate'
> {
  by: string;
  /**
   * Team names such as 'Head office', not ids; both live surveys leave the list empty.
   */
  to: string[];
  hoursAgo: number;
}

/**
 * The live survey covers five question types: a scale carries linearScaleData, both choice types
 * carry choiceData, and DATE and FREE_TEXT carry neither. Its closing date is computed when the
 * module loads, four days ahead, so it still lies in the future after a later start. The draft has
 * no closing date or duration.
 */
const harbourpine: SurveySeed[] = [
  {
    by: 'Elena Marti',
    to: [],
    hoursAgo: 20,
    status: 'LIVE',
    title: 'How was your winter season?',
    description: 'Five questions, **two minutes**. Your answers help us plan the shifts for spring.',
    closingDate: new Date(Date.now() + 4 * DAY).toISOString(),
    durationLimit: 'P5D',
    questions: [
      {
        question: 'How did the shifts work for you?',
        type: 'LINEAR_SCALE',
        isRequired: true,
        linearScaleData: {
          minValue: 1,
          maxValue: 5,
          minValueLabel: 'Not at all',
          maxValueLabel: 'Very well',
        },
      },
      {
        question: 'Which shift do you like best?',
        type: 'SINGLE_CHOICE',
        isRequired: true,
        choiceData: { options: [{ optionText: 'Early' }, { optionText: 'Late' }, { optionText: 'Weekend' }] },
      },
      {
        question: 'What would help you most?',
        type: 'MULTIPLE_CHOICE',
        isRequired: false,
        choiceData: {
          options: [
            { optionText: 'More training' },
            { optionText: 'A later opening' },
            { optionText: 'One more colleague' },
          ],
        },
      },
      { question: 'From when can you take more shifts?', type: 'DATE', isRequired: false },
      { question: 'Anything else?', type: 'FREE_TEXT', isRequired: false },
    ],
  },
  {
    by: 'Elena Marti',
    to: ['Head office'],
    hoursAgo: 70,
    status: 'DRAFT',
    title: 'Where should the summer party be?',
    description: '',
    questions: [
      {
        question: 'Your favourite place',
        type: 'SINGLE_CHOICE',
        isRequired: true,
        choiceData: { options: [{ optionText: 'At the lake' }, { optionText: 'In the roastery' }] },
      },
    ],
  },
];

/**
 * The scale here starts at 0 and so offers eleven steps, against five for the 1 to 5 scale above.
 */
const bergblick: SurveySeed[] = [
  {
    by: 'Ruth Amstutz',
    to: [],
    hoursAgo: 30,
    status: 'LIVE',
    title: 'Wie geht es Ihnen bei der Arbeit?',
    description: 'Drei Fragen, anonym.',
    isAnonymousSurvey: true,
    questions: [
      {
        question: 'Wie zufrieden sind Sie?',
        type: 'LINEAR_SCALE',
        isRequired: true,
        linearScaleData: { minValue: 0, maxValue: 10, minValueLabel: 'Gar nicht', maxValueLabel: 'Sehr' },
      },
      {
        question: 'Was hilft Ihnen?',
        type: 'MULTIPLE_CHOICE',
        isRequired: false,
        choiceData: { options: [{ optionText: 'Fixe Teams' }, { optionText: 'Längere Pausen' }] },
      },
      { question: 'Was sollen wir wissen?', type: 'FREE_TEXT', isRequired: false },
    ],
  },
];

/**
 * The shorthand keys make the constant names the company keys, so renaming a constant changes the
 * key.
 */
export const surveySeeds = perCompany({ harbourpine, bergblick });
