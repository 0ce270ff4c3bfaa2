/*
 * Lists the contents 1121 to 1128 as plain data, with questions and file steps built by `ask` and
 * `show`. A star marks a right option, and a question with several stars becomes one with several
 * right answers. Since `ask` gives ten points a question, the points that a test requires follow
 * from its length: 30 of 40 in the hygiene test means three right answers out of four, 20 of 30 in
 * the one on customer data means two out of three. The scheduled content starts 14 days ahead,
 * counted from when the module loads, because a negative number of hours makes `timeAgo` look
 * forward.
 */
import { ask, show, type ContentSeed } from './types';
import { timeAgo } from '../../../core/company';

/**
 * Defaults for the contents that share this maker. They are spread first, so that what an entry
 * writes after them wins: content 1123 gives `daysAgo: 140` and keeps only the name, while 1121
 * stays at 170. An age placed before the spread would be overwritten. Content 1125 has another
 * maker and therefore writes out both fields itself. The names are looked up among the company's
 * people when the seed becomes a record, so they must match a person there.
 */
const elena = { by: 'Elena Marti', daysAgo: 170 };

/** What everybody has to know, what shop leads learn, and what isn't out yet. */
export const workplaceContents: ContentSeed[] = [
  {
    ...{ ...elena, appId: 1121, externalId: 'HYG-01', minutes: 8, picture: 'counter.jpg' },
    title: 'Allergens at the counter',
    description: '<p>What is in our food, and how to say so.</p>',
    levels: { Allergens: [show('The list', 'Allergen list.docx', 'It hangs beside every till.')] },
  },
  {
    ...{ ...elena, appId: 1122, externalId: 'HYG-02', minutes: 6 },
    title: 'Yearly hygiene test',
    description: '<p>Everybody who handles food passes this once a year.</p>',
    isTest: true,
    minimumRequiredPoints: 30,
    leaderboardEnabled: false,
    levels: {
      Hands: [
        ask('How long do you wash your hands?', [
          '5 seconds',
          '*At least 20 seconds',
          'Until they look clean',
        ]),
        ask('When do you wash them?', [
          '*After handling cash',
          '*After a break',
          'Only when the shift starts',
        ]),
      ],
      Cold: [
        ask('How cold must the milk fridge be?', ['*5 °C or less', '8 °C or less', '12 °C or less']),
        ask('An open carton has no date. You …', ['smell it', 'date it today', '*throw it away']),
      ],
    },
  },
  {
    ...{ ...elena, appId: 1123, externalId: 'SAF-01', minutes: 5, daysAgo: 140 },
    title: 'Burns, cuts and fire',
    description: '<p>The first minute counts.</p>',
    levels: {
      'First aid': [
        ask('You scald your hand. What comes first?', ['Ice', '*Cool running water', 'A plaster']),
        ask('Which number calls the fire brigade?', ['117', '*118', '144']),
        ask('What never goes on burning fat?', ['A lid', 'A fire blanket', '*Water']),
      ],
    },
  },
  {
    ...{ ...elena, appId: 1124, externalId: 'DAT-01', minutes: 5, daysAgo: 100 },
    title: 'Customer data and you',
    description: '<p>Loyalty cards, orders and photos.</p>',
    isTest: true,
    minimumRequiredPoints: 20,
    isRepetitionAllowed: false,
    levels: {
      Data: [
        ask('Which of these are personal data?', ['*A name', '*An e-mail address', 'The day’s takings']),
        ask('A caller asks what a friend has ordered. You …', ['tell them', '*politely decline']),
        ask('You find a list of customers on the counter. You …', ['*hand it to your lead', 'bin it']),
      ],
    },
  },
  {
    ...{ appId: 1125, by: 'Nina Baumann', daysAgo: 80, externalId: 'LEAD-01', minutes: 90 },
    title: 'Planning a fair rota',
    description: '<p>Early, late and weekend, shared evenly.</p>',
    levels: {
      Rota: [
        show('An example', 'Rota December.xlsx'),
        ask('How far ahead is the rota published?', ['Three days', '*Two weeks', 'Three months']),
      ],
    },
  },
  {
    ...{ ...elena, appId: 1126, externalId: 'SPR-01', minutes: 4, daysAgo: 4, status: 'DRAFT' },
    title: 'The spring menu',
    description: '<p>Three new drinks and their recipes.</p>',
    levels: {
      Drinks: [ask('What is the base of the espresso tonic?', ['*Tonic and ice', 'Soda', 'Cold milk'])],
    },
  },
  {
    ...{ ...elena, appId: 1127, externalId: 'SPR-02', minutes: 5, daysAgo: 3, status: 'SCHEDULED' },
    title: 'Cold brew, step by step',
    description: '<p>Coarse, cold and sixteen hours.</p>',
    startTimestamp: timeAgo(-24 * 14),
    levels: { Brewing: [show('Coarse as sea salt', 'beans.jpg')] },
  },
  {
    ...{ ...elena, appId: 1128, externalId: 'TILL-01', minutes: 5, status: 'CANCELLED' },
    title: 'The old till',
    description: '<p>Replaced in the summer.</p>',
    levels: { Till: [ask('Which key opens the drawer?', ['*F4', 'F9'])] },
  },
];
