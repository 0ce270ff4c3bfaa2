/*
 * Holds a list of plain content records, built once when the module loads, for a larger seed to
 * spread into its own contents. Modules and unlock conditions refer to a record by its appId, so
 * changing that number means changing each reference: 1104 waits for a passed 1103, 1105 for 20
 * points in 912, 1107 for a finished 1106. Levels are keyed by their title, in play order, and a
 * leading asterisk marks a right answer, of which a question may have several. The pass mark of 20
 * in 1103 equals two right answers out of three only while each is worth 10 points.
 */
import { articleFiles, xapiFiles } from './pages';
import { ask, show, type ContentSeed } from './types';
import { timeAgo } from '../../../core/company';

/**
 * Spread first into each record's inner object, so a key written after it wins: 1105 sets daysAgo
 * to 10 and replaces the 60, while the other records keep it. A key placed before the spread would
 * be overwritten instead. The title and the rest follow the inner object and would win in the same
 * way. Each spread makes a fresh copy, so an override in one record doesn't reach the next. A
 * change here moves the author or the age of all contents below that don't override it.
 */
const hannah = { by: 'Hannah Vogel', daysAgo: 60 };

/** What the barista course teaches: a content of every type, and a step of every kind. */
export const baristaContents: ContentSeed[] = [
  {
    ...{ ...hannah, appId: 911, externalId: 'ESP-01', minutes: 10, picture: 'counter.jpg' },
    title: 'Welcome and food safety',
    description: '<p>Clean hands, cold milk, dated labels.</p>',
    levels: {
      Welcome: [
        show(
          'Your place of work',
          'counter.jpg',
          'Everything on the bar has its place, in every shop the same.',
        ),
        show('What we stand for', 'harbour.jpg', 'Good coffee, served kindly, without a long wait.'),
      ],
      'Food safety': [
        show('Keep it cold, keep it dated', 'espresso.jpg', 'Milk stays below 5 °C. Date what you open.'),
      ],
    },
  },
  {
    ...{ ...hannah, appId: 912, externalId: 'ESP-03', minutes: 5, picture: 'beans.jpg' },
    title: 'Beans, roasts and storage',
    description: '<p>Why the hopper is <strong>never</strong> the place to keep coffee.</p>',
    playAgainstOpponent: true,
    levels: {
      Beans: [
        ask('Which species grows best at high altitude?', ['Robusta', '*Arabica', 'Liberica', 'Excelsa']),
        ask('What makes roasted coffee go stale?', ['*Oxygen', '*Light', 'Darkness', '*Heat']),
        ask('Where do open bags go overnight?', ['In the fridge', 'In the hopper', '*In an airtight tin']),
      ],
    },
  },
  {
    ...{ ...hannah, appId: 913, externalId: 'ESP-05', minutes: 12, picture: 'espresso.jpg' },
    title: 'Dialling in the grinder',
    description: '<p>Dose, yield and time for the winter blend.</p>',
    alwaysShowExplanation: true,
    levels: {
      'The recipe': [
        show('The recipe card', 'Winter blend recipe.pdf', 'Read it once: the next question is about it.'),
        ask('How much coffee goes into the basket?', ['14 g', '*18 g', '22 g', '40 g'], {
          bonus: 5,
          explanationAfterSubmit: '18 g in, 40 g out, in 28 seconds.',
        }),
        show('A good shot', 'espresso.jpg', 'Hazelnut brown, with a fine and even crema.'),
        ask(
          'Which of these do you weigh for every shot?',
          ['*The dose', 'The cup', '*The yield', 'The tamper'],
          {
            points: 20,
            image: 'beans.jpg',
          },
        ),
      ],
      'Watching and listening': [
        show('Watch the pour', 'pour.webm', 'The stream should be thin and steady.'),
        show('The timer’s signal', 'Shot timer.wav', 'When you hear this, the shot should be done.'),
        ask(
          'The shot runs through in 15 seconds. What do you do?',
          ['Grind coarser', '*Grind finer', 'Use less coffee'],
          {
            duration: 0,
            explanationAfterSubmit: 'Finer grounds slow the water down. Change one thing at a time.',
            explanationMedia: 'espresso.jpg',
          },
        ),
      ],
    },
  },
  {
    ...{ ...hannah, appId: 914, externalId: 'MLK-02', minutes: 4, picture: 'espresso.jpg' },
    title: 'Milk and more',
    description: '<p>A quick quiz about milk, oat and winter drinks.</p>',
    playAgainstOpponent: true,
    levels: {
      Milk: [
        ask('How hot should steamed milk be?', ['40 to 45 °C', '*60 to 65 °C', '75 to 80 °C']),
        ask('Which allergen is in our oat milk?', ['Nuts', 'Soy', '*Gluten', 'Lactose']),
      ],
      Drinks: [
        ask('Which drink has the thinnest foam?', ['Cappuccino', '*Flat white', 'Latte macchiato']),
        ask('May leftover milk be steamed again?', ['Yes, once', '*No, never']),
      ],
    },
  },
  {
    ...{ ...hannah, appId: 1101, externalId: 'ESP-02', minutes: 30 },
    title: 'Tour of the shop with your lead',
    description: '<p>Ask your shop lead to show you the store room, the first aid kit and the way out.</p>',
    contentType: 'MANUAL_TASK',
  },
  {
    ...{ ...hannah, appId: 1102, externalId: 'ESP-04', minutes: 15, picture: 'forest.jpg' },
    title: 'From cherry to cup',
    description: '<p>How a fruit on a hillside becomes the coffee in your hopper.</p>',
    contentType: 'HTML',
    files: articleFiles,
    entryPage: 'index.html',
    narration: { Nora: 'narrator-high.wav', Felix: 'narrator-low.wav' },
  },
  {
    ...{ ...hannah, appId: 1103, externalId: 'ESP-06', minutes: 5, picture: 'counter.jpg' },
    title: 'Espresso test',
    description: '<p>Two right answers out of three, and the machine is yours.</p>',
    isTest: true,
    minimumRequiredPoints: 20,
    maxRepetitions: 2,
    levels: {
      Test: [
        ask('How long does a shot of the winter blend take?', ['12 seconds', '*28 seconds', '55 seconds']),
        ask('A shot tastes sour and thin. It is …', ['*under-extracted', 'over-extracted', 'just right']),
        ask('How often is the group head flushed?', ['Once a day', 'Once an hour', '*Before every shot']),
      ],
    },
  },
  {
    ...{ ...hannah, appId: 1104, externalId: 'ESP-07', minutes: 3, picture: 'pour.small.jpg' },
    title: 'The morning rush',
    description: '<p>Twelve people are waiting and the shot looks wrong. You decide.</p>',
    contentType: 'SBL',
    unlockedBy: { type: 'TEST_PASSED', learningContentId: 1103 },
    scenario: {
      video: 'pour.webm',
      question: 'The shot ran far too fast. What do you do?',
      answers: [
        'Adjust the grinder and pull a new one',
        'Serve it with extra milk',
        'Offer filter coffee instead',
      ],
    },
  },
  {
    ...{ ...hannah, appId: 1105, externalId: 'ESP-B1', minutes: 3, daysAgo: 10, picture: 'beans.jpg' },
    title: 'Coffee trivia',
    description: '<p>Just for fun, and only for a while.</p>',
    isBonusContent: true,
    bonusContentEndDate: timeAgo(-24 * 9),
    playAgainstOpponent: true,
    forceBotOpponents: true,
    unlockedBy: { type: 'COMPLETED_POINTS', learningContentId: 912, minPoints: 20 },
    levels: {
      Trivia: [
        ask('A coffee bean is really a …', ['nut', '*seed', 'root']),
        ask('Which country grows the most coffee?', ['Colombia', 'Ethiopia', '*Brazil', 'Vietnam']),
      ],
    },
  },
  {
    ...{ ...hannah, appId: 1106, externalId: 'MLK-01', minutes: 20 },
    title: 'Steam five jugs with a trainer',
    description: '<p>Tick this off once a trainer is happy with your foam.</p>',
    contentType: 'MANUAL_TASK',
  },
  {
    ...{ ...hannah, appId: 1107, externalId: 'MLK-03', minutes: 6, picture: 'pour.small.jpg' },
    title: 'Pouring a heart',
    description: '<p>Start high, finish low, cut through.</p>',
    unlockedBy: { type: 'COMPLETED_PROGRESS', learningContentId: 1106 },
    levels: {
      'The pour': [show('High, then low', 'pour.webm'), show('What is in the jug', 'Allergen list.docx')],
    },
  },
  {
    ...{ ...hannah, appId: 1108, externalId: 'MLK-B1', minutes: 2 },
    title: 'Autumn specials',
    description: '<p>The drinks of last season.</p>',
    isBonusContent: true,
    bonusContentEndDate: timeAgo(24),
    isRepetitionAllowed: false,
    levels: { Autumn: [ask('What goes on top of the chestnut latte?', ['*Cinnamon', 'Cocoa', 'Nothing'])] },
  },
  {
    ...{ ...hannah, appId: 1109, externalId: 'GST-01', minutes: 10, picture: 'counter.jpg' },
    title: 'A guest complains',
    description: '<p>Practise a difficult talk where nothing can go wrong.</p>',
    contentType: 'ROLEPLAY_CHATBOT',
    roleplayChatbotDTO: {
      botName: 'Mrs Steiner',
      botVoice: 'nova',
      generalInfoMessage: 'You talk to a guest who is played by a computer.',
      scenarioMessage: 'Mrs Steiner comes back to the bar: her ${Drink} is cold, and her train leaves soon.',
      behaviourPrompt:
        'You are a regular guest in a hurry. Calm down once you get an apology and a new drink.',
      evaluationPrompt: 'Did the barista listen, apologise and offer a solution?',
      temperature: 1,
      parameter: [
        {
          name: 'Drink',
          description: 'What has the guest ordered?',
          inputType: 'ENUMERATION',
          responseMode: 'USER',
          options: [{ name: 'cappuccino' }, { name: 'green tea' }],
        },
      ],
      attachedMedia: [],
    },
  },
  {
    ...{ ...hannah, appId: 1110, externalId: 'GST-02', minutes: 15, picture: 'lake.jpg' },
    title: 'Recommending with confidence',
    description: '<p>Three questions that find the right coffee for every guest.</p>',
    contentType: 'XAPI',
    files: xapiFiles,
    entryPage: 'index.html',
  },
  {
    ...{ ...hannah, appId: 1111, externalId: 'GST-03', minutes: 25 },
    title: 'French at the counter',
    description: '<p>Forty phrases from our language school.</p>',
    contentType: 'LTI',
    ltiQuizDetail: { ltiName: 'Language school', consumerKey: 'harbourpine', sharedSecret: 'example' },
  },
  {
    ...{ ...hannah, appId: 1112, externalId: 'GST-04', minutes: 10 },
    title: 'Counting change',
    description: '<p>Exercises for the day the till is down.</p>',
    contentType: 'TASKBASE',
    taskbaseContentDTO: {
      id: 'counting-change',
      title: 'Counting change',
      type: 'TASK',
      status: 'PUBLISHED',
    },
  },
];
