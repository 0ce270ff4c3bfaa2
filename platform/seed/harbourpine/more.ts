/*
 * Holds what the coffee company has beyond its people and teams: alerts, surveys, chats,
 * notifications and learning contents. All of it is plain data, evaluated once when the module
 * loads. Ages count back from now, so the content looks fresh at each start. People and teams are
 * referred to by name and learning objects by number, and several numbers occur in more than one
 * list.
 */
import type { AlertSeed, ChatSeed, LibrarySeed, NotificationSeed, SurveySeed } from '../types';

/**
 * The first alert goes to one shop, whose lead has an account described as having an alert to
 * confirm; with another team in `to`, that description would no longer hold. The second names no
 * team and is already resolved, so it shows the other state.
 */
export const alerts: AlertSeed[] = [
  {
    by: 'Elena Marti',
    to: ['Geneva Plainpalais shop'],
    message:
      'Burst water pipe in the basement at Plainpalais. The shop stays closed today; please use the back entrance to collect your things.',
    hoursAgo: 1,
  },
  {
    by: 'Sofia Ferreira',
    to: [],
    message: 'The card terminals work again in all shops.',
    hoursAgo: 400,
    status: 'RESOLVED',
  },
];

/**
 * The live survey started 20 hours ago and closes 4 * 86,400,000 milliseconds, or 96 hours, after
 * the module loads. That makes 116 hours in all, just within the five days of `P5D`; raise one and
 * the other has to follow. Choice questions carry `choiceData` and the scale `linearScaleData`,
 * while dates and free texts carry neither. The draft has no closing date and is addressed to one
 * team.
 */
export const surveys: SurveySeed[] = [
  {
    by: 'Elena Marti',
    to: [],
    hoursAgo: 20,
    status: 'LIVE',
    title: 'How was your winter season?',
    description: 'Five questions, **two minutes**. Your answers help us plan the shifts for spring.',
    closingDate: new Date(Date.now() + 4 * 86_400_000).toISOString(),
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
 * A chat belongs to a team or to a list of people, and may have a title. Messages run from oldest
 * to newest, so their ages fall: 5, 4.9, 4.8, 4.7, 4.6. The chats themselves run the other way, by
 * their last message: 0.3 comes first and 70 last. Keep each author among the people or the team
 * members of the chat. The last chat has a single person, who writes to herself.
 */
export const chats: ChatSeed[] = [
  {
    teams: ['Zurich station shop'],
    messages: [
      ['Nina Baumann', 'Who can help on Friday morning?', 3],
      ['Jonas Keller', 'I can take the Friday shift', 0.3],
    ],
  },
  { people: ['Priya Nair', 'Elena Marti'], messages: [['Priya Nair', 'Did the new grinder arrive?', 0.7]] },
  {
    title: 'Winter menu launch',
    people: ['Hannah Vogel', 'Luca Bianchi', 'Elena Marti', 'Jonas Keller'],
    messages: [
      [
        'Hannah Vogel',
        'Morning! The tasting notes for the winter blend are final. Should they go on the recipe cards or on the shelf labels?',
        5,
      ],
      ['Luca Bianchi', 'Recipe cards, please. Shelf labels are full.', 4.9],
      ['Elena Marti', 'Perfect, I will add them. Jonas, how many cards does your shop need?', 4.8],
      ['Jonas Keller', 'Six would be great, one for each grinder and two spares.', 4.7],
      ['Elena Marti', 'Recipe cards are printed and on their way to all shops', 4.6],
    ],
  },
  {
    people: ['Amélie Laurent', 'Elena Marti'],
    messages: [['Elena Marti', 'Thanks, see you at the tasting!', 22]],
  },
  { teams: ['Roastery team'], messages: [['Luca Bianchi', 'Samples are on the long table.', 25]] },
  { teams: ['Barista trainers'], messages: [['Hannah Vogel', 'The module is open for everybody now.', 30]] },
  { people: ['Tomás Rojas', 'Elena Marti'], messages: [['Tomás Rojas', 'Back from Huila on Thursday.', 44]] },
  { teams: ['Shop leads'], messages: [['Nina Baumann', 'Rota for December is online.', 50]] },
  { people: ['Luca Bianchi', 'Jonas Keller'], messages: [['Luca Bianchi', 'Your order leaves at six.', 52]] },
  { people: ['Elena Marti'], messages: [['Elena Marti', 'Call the supplier about oat milk', 70]] },
];

/**
 * Listed from newest to oldest. `objectId` is the thing itself and `parentObjectId` what holds it:
 * content 913 lies in module 901, and post 951 in stream 940. These numbers, and 914, come back in
 * `library` with the same titles, so a change there has to be made here as well.
 */
export const notifications: NotificationSeed[] = [
  {
    by: 'Hannah Vogel',
    type: 'NEW_LEARNING_MODULE',
    body: 'Espresso fundamentals',
    objectId: 901,
    hoursAgo: 5,
  },
  {
    by: 'Hannah Vogel',
    type: 'NEW_LEARNING_CONTENT',
    body: 'Dialling in the grinder',
    objectId: 913,
    parentObjectId: 901,
    hoursAgo: 8,
  },
  {
    by: 'Luca Bianchi',
    type: 'NEW_STREAM_POST',
    body: 'Brewing at altitude',
    objectId: 951,
    parentObjectId: 940,
    hoursAgo: 12,
  },
  {
    by: 'Luca Bianchi',
    type: 'NEW_LEARNING_EVENT_COMING_UP',
    body: 'Live tasting with Luca',
    objectId: 931,
    hoursAgo: 28,
  },
  {
    by: 'Jonas Keller',
    type: 'NEW_COACHING_REQUEST',
    body: 'My first rosetta',
    objectId: 972,
    parentObjectId: 971,
    hoursAgo: 33,
  },
  { by: 'Hannah Vogel', type: 'NEW_LEARNING_COURSE', body: 'Barista level 1', objectId: 921, hoursAgo: 90 },
  {
    by: 'Amélie Laurent',
    type: 'NEW_LEADERBOARD_HIGH_SCORE',
    body: 'Milk and more',
    objectId: 914,
    hoursAgo: 120,
  },
];

/**
 * A module has no entry of its own: its number and name are repeated in each of its contents and
 * have to stay alike, as in the three of 901. Content 914 belongs to no module and leaves both
 * fields out. The post's `message` is HTML, whereas the survey's description above uses Markdown.
 */
export const library: LibrarySeed = {
  contents: [
    {
      id: 911,
      title: 'Welcome and food safety',
      description: 'Clean hands, cold milk, dated labels.',
      moduleId: 901,
      moduleName: 'Espresso fundamentals',
    },
    {
      id: 912,
      title: 'Beans, roasts and storage',
      description: 'Why the hopper is never the place to keep coffee.',
      moduleId: 901,
      moduleName: 'Espresso fundamentals',
    },
    {
      id: 913,
      title: 'Dialling in the grinder',
      description: 'Dose, yield and time for the winter blend.',
      moduleId: 901,
      moduleName: 'Espresso fundamentals',
    },
    { id: 914, title: 'Milk and more', description: 'A quick quiz about milk, oat and winter drinks.' },
  ],
  streamPosts: [
    {
      id: 951,
      title: 'Brewing at altitude',
      message: '<p>Water boils at 93 °C in Arosa. What that does to a winter filter coffee.</p>',
      stream: { id: 940 },
    },
  ],
};
