/*
 * Holds what the care company has beyond its people and teams: a survey, chats, notifications and
 * one learning content. It is plain data in which people and teams are referred to by name and
 * learning objects by number.
 */
import type { AlertSeed, ChatSeed, LibrarySeed, NotificationSeed, SurveySeed } from '../types';

export const alerts: AlertSeed[] = [];

/**
 * Each question type brings its own data: the scale its ends, here 0 to 10, the choice its
 * options, and the free text neither.
 */
export const surveys: SurveySeed[] = [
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
 * A message is its author, its text and its age; the author belongs to the team or people of the
 * chat.
 */
export const chats: ChatSeed[] = [
  {
    teams: ['Station Enzian'],
    messages: [['Marija Horvat', 'Übergabe heute um 14:45 im Stationszimmer.', 4]],
  },
  { people: ['Beat Zgraggen', 'Ruth Amstutz'], messages: [['Beat Zgraggen', 'Passt Donnerstag um 10?', 6]] },
];

/**
 * 902 is also the `moduleId` in `library`, under the same title; change both together.
 */
export const notifications: NotificationSeed[] = [
  {
    by: 'Beat Zgraggen',
    type: 'NEW_LEARNING_MODULE',
    body: 'Sicher mobilisieren',
    objectId: 902,
    hoursAgo: 20,
  },
  {
    by: 'Beat Zgraggen',
    type: 'NEW_LEARNING_EVENT_COMING_UP',
    body: 'Brandschutzübung',
    objectId: 932,
    hoursAgo: 48,
  },
];

export const library: LibrarySeed = {
  contents: [
    {
      id: 915,
      title: 'Sicher vom Bett in den Stuhl',
      description: 'Mobilisieren zu zweit.',
      moduleId: 902,
      moduleName: 'Sicher mobilisieren',
    },
  ],
  streamPosts: [],
};
