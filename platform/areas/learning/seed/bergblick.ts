/*
 * Describes a small second organisation as one plain object: a course, two modules, their
 * contents, an event and one played attempt, tied together by numeric ids. One module belongs to
 * the course and names no audience of its own, the other stands alone and is for everybody. Its
 * ids differ from those written out in the larger seed.
 */
import { ask, show, type LearningSeed } from './types';

/**
 * Shared by the course, the modules and the contents, but not by the event, which names its own
 * host.
 */
const beat = { by: 'Beat Zgraggen', daysAgo: 110 };

/**
 * The day ranges of module 910 meet without a gap: reading ends at -1 and testing starts at 0.
 * Test 917 opens once 916 is finished, so the single played entry unlocks it for that person,
 * whose module then stands at (1 + 0) / 2 = 0.5.
 */
export const bergblick: LearningSeed = {
  courses: [
    { ...beat, id: 925, code: 'PFL', title: 'Grundlagen der Pflege', picture: 'lake.jpg', to: ['Pflege'] },
  ],
  modules: [
    {
      ...{ ...beat, id: 902, code: 'MOB', courseId: 925, picture: 'forest.jpg', trainer: 'Beat Zgraggen' },
      title: 'Sicher mobilisieren',
      description: 'Rückenschonend arbeiten und Stürze vermeiden.',
      contentIds: [915],
    },
    {
      ...{ ...beat, id: 910, code: 'HYG', picture: 'lake.jpg', to: 'everybody' },
      title: 'Hygiene und Sicherheit',
      sections: [
        { title: 'Lesen', days: [-14, -1], contentIds: [916] },
        { title: 'Prüfen', days: [0, 14], contentIds: [917] },
      ],
    },
  ],
  contents: [
    {
      ...{ ...beat, appId: 915, externalId: 'MOB-01', minutes: 5 },
      title: 'Sicher vom Bett in den Stuhl',
      description: '<p>Mobilisieren zu zweit.</p>',
      playAgainstOpponent: true,
      levels: {
        Transfer: [
          ask('Was prüfen Sie vor dem Transfer?', ['*Die Bremsen', '*Das Schuhwerk', 'Den Menüplan']),
          ask('Woher kommt die Kraft beim Heben?', ['Aus dem Rücken', '*Aus den Beinen', 'Aus den Armen']),
        ],
      },
    },
    {
      ...{ ...beat, appId: 916, externalId: 'HYG-01', minutes: 4 },
      title: 'Händehygiene in fünf Schritten',
      description: '<p>Das Merkblatt für alle Häuser.</p>',
      levels: { Merkblatt: [show('Händehygiene', 'Händehygiene.pdf')] },
    },
    {
      ...{ ...beat, appId: 917, externalId: 'HYG-02', minutes: 3 },
      title: 'Jahrestest Hygiene',
      description: '<p>Einmal im Jahr, für alle.</p>',
      isTest: true,
      minimumRequiredPoints: 20,
      unlockedBy: { type: 'COMPLETED_PROGRESS', learningContentId: 916 },
      levels: {
        Test: [
          ask('Wie lange reiben Sie die Hände ein?', ['10 Sekunden', '*30 Sekunden', '2 Minuten']),
          ask('Ersetzen Handschuhe die Desinfektion?', ['Ja', '*Nein']),
        ],
      },
    },
  ],
  events: [
    {
      ...{ id: 932, moduleId: 910, host: 'Silvan Gisler', when: [5, 9, 1.5], venueName: 'Haus A, Innenhof' },
      title: 'Brandschutzübung',
      eventConferenceType: 'NONE',
    },
  ],
  played: [{ by: 'Lea Odermatt', contentId: 916, daysAgo: 6 }],
};
