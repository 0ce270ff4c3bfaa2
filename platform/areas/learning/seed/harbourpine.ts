/*
 * Assembles the seed of the larger organisation from its own courses, modules and events and from
 * contents kept in neighbouring files. Everything is joined by number: a module names its course
 * and contents, an event its module, a played entry its content. The origin modules are used
 * twice, once as modules and once to derive an event for each.
 */
import type { CourseSeed, EventSeed, LearningSeed, ModuleSeed } from './types';
import { baristaContents } from './barista';
import { originContents, originModules } from './origins';
import { workplaceContents } from './workplace';

/**
 * Carries the course as well as the author, so a module that spreads it lands in course 921
 * without saying so.
 */
const hannah = { by: 'Hannah Vogel', trainer: 'Hannah Vogel', daysAgo: 60, courseId: 921 };
/**
 * Has no daysAgo and no trainer, so the modules that spread it give their own age, and 905 its own
 * trainer.
 */
const elena = { by: 'Elena Marti', courseId: 922 };

/**
 * A course's audience adds to that of its modules: audiencesOf in reach.ts joins both, so widening
 * a course here widens each module in it. With one for everybody, as in 922, learnersOf takes the
 * whole company and ignores the team lists.
 */
const courses: CourseSeed[] = [
  {
    ...{ id: 921, code: 'BAR-1', by: 'Hannah Vogel', daysAgo: 62, picture: 'espresso.jpg' },
    title: 'Barista level 1',
    provider: 'Harbour & Pine Academy',
    description: 'All you need for your first shift behind the machine: espresso, milk and our guests.',
    to: ['Shops', 'Barista trainers', 'Roastery team'],
  },
  {
    ...{ id: 922, code: 'SAFE', by: 'Elena Marti', daysAgo: 175, picture: 'counter.jpg', to: 'everybody' },
    title: 'Safe at work',
    provider: 'People team',
    description: 'What the law asks of all of us, once a year.',
  },
  {
    ...{ id: 923, code: 'LEAD', by: 'Nina Baumann', daysAgo: 82, picture: 'harbour.jpg', to: ['Shop leads'] },
    title: 'Leading a shop',
    provider: 'Harbour & Pine Academy',
  },
  {
    ...{ id: 924, code: 'ORG', by: 'Tomás Rojas', daysAgo: 160, picture: 'forest.jpg' },
    title: 'Coffee origins',
    provider: 'The roastery',
    description: 'A new country every ten days, three minutes each.',
    to: ['Shops', 'Roastery team', 'Customer care'],
  },
];

/**
 * A module lists its contents either in sections or directly; linkedContents ignores the direct
 * list once there are sections. The four ranges of 901 follow each other without a gap, and day 0
 * falls in the last. Its bonus content 1105 doesn't count towards progress, so finishing 912 but
 * not 1102 gives 0.5 for that section. Contents 1124 and 1126 are each in two modules, and since
 * attempts are kept by content and person, one finished attempt counts in both.
 */
const modules: ModuleSeed[] = [
  {
    ...{ ...hannah, id: 901, code: 'ESP', picture: 'espresso.jpg' },
    title: 'Espresso fundamentals',
    description:
      'Six weeks from your first day to a shot that you are proud of. Take one section after the other, ' +
      'and come to the tasting if you can.',
    sections: [
      { title: 'Your first days', days: [-30, -24], contentIds: [911, 1101] },
      { title: 'Know your coffee', days: [-23, -10], contentIds: [912, 1102, 1105] },
      { title: 'At the machine', days: [-9, -2], contentIds: [913] },
      { title: 'Ready for the bar', days: [-1, 12], contentIds: [1103, 1104] },
    ],
  },
  {
    ...{ ...hannah, id: 903, code: 'MLK', picture: 'pour.small.jpg' },
    title: 'Milk and winter drinks',
    description: 'Silky foam, with every kind of milk.',
    contentIds: [1106, 914, 1107, 1108, 1126],
  },
  {
    ...{ ...hannah, id: 904, code: 'GST', picture: 'counter.jpg' },
    title: 'Looking after guests',
    description: 'Listen, recommend, put things right.',
    contentIds: [1109, 1110, 1111, 1112],
  },
  {
    ...{ ...elena, id: 905, code: 'HYG', daysAgo: 170, picture: 'counter.jpg', trainer: 'Nina Baumann' },
    title: 'Food hygiene',
    contentIds: [1121, 1122],
  },
  { ...elena, id: 906, code: 'SAF', daysAgo: 140, title: 'Fire and first aid', contentIds: [1123] },
  { ...elena, id: 907, code: 'DAT', daysAgo: 100, title: 'Data protection', contentIds: [1124] },
  {
    ...{ id: 908, code: 'ROTA', by: 'Nina Baumann', daysAgo: 80, courseId: 923, picture: 'harbour.jpg' },
    title: 'People and shifts',
    trainer: 'Nina Baumann',
    contentIds: [1125, 1124],
  },
  {
    ...{ id: 909, code: 'SPR', by: 'Elena Marti', daysAgo: 4, status: 'INACTIVE', to: ['Shops'] },
    title: 'Spring season',
    contentIds: [1126, 1127],
  },
  ...originModules,
];

/**
 * Spread last in an event's inner object, so it would replace a venue name given before it there.
 */
const ROASTERY = { venueName: 'The roastery', venueAddress: 'Lerzenstrasse 12, 8953 Dietikon' };

/**
 * An invitation alone isn't enough: hasEvent also asks that the person has the event's module, so
 * one tied to an inactive module stays hidden even from its host. Each origin module gets a
 * cupping four days after its own start: one from 10 days ago gives 4 - 10 = -6. Its id is the
 * module's plus 100, which must not meet an id written out above. A title without "Origin" is kept
 * as it is.
 */
const events: EventSeed[] = [
  {
    ...{ id: 931, moduleId: 901, host: 'Luca Bianchi', when: [3, 13, 2], picture: 'beans.jpg', ...ROASTERY },
    title: 'Live tasting with Luca',
    description:
      'Five coffees side by side. Come to the roastery, or have the samples sent and join from your shop.',
    eventConferenceType: 'BBB',
    venueLink: 'https://harbourandpine.example/roastery',
  },
  {
    ...{ id: 933, moduleId: 903, host: 'Hannah Vogel', when: [8, 16, 1.5], picture: 'pour.small.jpg' },
    title: 'Latte art evening',
    eventConferenceType: 'NONE',
    venueName: 'Zurich station shop',
  },
  {
    ...{ id: 934, moduleId: 905, host: 'Nina Baumann', when: [15, 8, 1] },
    title: 'Questions for the food inspector',
    eventConferenceType: 'OTHERS',
    conferenceUrl: 'https://meet.harbourandpine.example/hygiene',
  },
  {
    ...{ id: 935, moduleId: 901, host: 'Hannah Vogel', when: [-29, 8, 1] },
    title: 'Kick-off for new baristas',
    eventConferenceType: 'OTHERS',
    conferenceUrl: 'https://meet.harbourandpine.example/kick-off',
    recordings: [{ recordingUrl: 'https://meet.harbourandpine.example/kick-off/recording' }],
  },
  {
    ...{ id: 936, moduleId: 908, host: 'Nina Baumann', when: [21, 9, 3], to: ['Shop leads'], ...ROASTERY },
    title: 'Planning the summer rota',
    eventConferenceType: 'NONE',
  },
  ...originModules.map(({ id, title, daysAgo }): EventSeed => ({
    ...{ id: id + 100, moduleId: id, host: 'Tomás Rojas', when: [4 - daysAgo, 14, 1], ...ROASTERY },
    title: title.replace('Origin', 'Cupping'),
    eventConferenceType: 'NONE',
  })),
];

/**
 * The three content lists share one range of ids, so a number may occur only once across them.
 * Content 913 has two levels and is played with levels: 1, which standingOf counts as 1 / 2 = 0.5
 * while the attempt is open.
 */
export const harbourpine: LearningSeed = {
  courses,
  modules,
  contents: [...baristaContents, ...workplaceContents, ...originContents],
  events,
  // Jonas has the barista course still before him; Elena is in the middle of it.
  played: [
    ...[911, 1101, 1102, 1121].map(contentId => ({ by: 'Elena Marti', contentId, daysAgo: 25 })),
    ...[912, 1122, 1201, 1202].map(contentId => ({ by: 'Elena Marti', contentId, daysAgo: 12, skill: 0.7 })),
    { by: 'Elena Marti', contentId: 913, daysAgo: 3, levels: 1 },
    ...[1121, 1122, 1123].map(contentId => ({ by: 'Jonas Keller', contentId, daysAgo: 40 })),
    ...[911, 912, 914, 1122].map(contentId => ({ by: 'Nina Baumann', contentId, daysAgo: 20, skill: 0.8 })),
    ...[912, 914].map(contentId => ({ by: 'Amélie Laurent', contentId, daysAgo: 5 })),
  ],
};
