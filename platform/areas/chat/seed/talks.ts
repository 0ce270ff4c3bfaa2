/*
 * Holds the chats that each company starts with, as plain data with names and hours in place of
 * ids and timestamps. Some are written by hand, while long ones are put together from stock
 * sentences by a number generator with a fixed start. Each export is called with a company and
 * gives that company's share. The lines of a chat run from oldest to newest, since their reader
 * takes the first as the founding one and the last as the latest.
 */
import { perCompany, type Company } from '../../../core/company';
import { HOUR } from '../../../core/time';
import { randomNumbers } from '../../../seed/people';

export interface Extras {
  files?: string[];
  /**
   * Wins over `files`: a voice message carries one recording and nothing from that list.
   */
  isVoice?: boolean;
  /** The place of the answered message in its chat. */
  repliesTo?: number;
  /**
   * The writer counts as the one who deleted it.
   */
  isDeleted?: boolean;
  /** The message's text is the question; each option stands with who chose it. */
  poll?: Record<string, string[]>;
}

/**
 * The hours count back from now, so a larger number is older and 0.5 means half an hour ago.
 */
type Line = [by: string, text: string, hoursAgo: number, extras?: Extras];

/**
 * Without a title, the first team's name serves as one. With neither title nor team it is a talk,
 * and a single person makes it a chat with oneself.
 */
export interface ChatSeed {
  /** None for a talk of two people. */
  title?: string;
  /** A chat of whole teams, or of these people. */
  teams?: string[];
  people?: string[];
  logo?: string;
  mutedBy?: string[];
  /** The first writer has made the chat. */
  messages: Line[];
}

/**
 * Picked at random, except that the second sentence is also taken by its place as the newest line
 * of the busy team chats.
 */
const SHOP_TALK = [
  'Good morning everybody!',
  'The delivery is here, twelve crates.',
  'We are running low on oat milk again.',
  'Can somebody swap Saturday with me?',
  'I can, if I get your Tuesday.',
  'The left grinder runs fine today, I went two steps coarser.',
  'Card terminal is slow, please tell the guests.',
  'Thanks, that helps a lot!',
  'Ivo comes at three to look at the steam wand.',
  'Croissants were sold out by nine. Shall we order twenty more?',
  'Yes, let’s try that for a week.',
  'On my way, the tram is late.',
  'Cash count is done, all correct.',
  'Who has the key to the cellar?',
  'It hangs behind the counter.',
  'A guest left a blue umbrella, it is in the back room.',
  'Cups and lids are ordered for Monday.',
  'Great work today, that was a busy one ☕',
];
const SHOP_PICTURES = ['counter.jpg', 'espresso.jpg', 'beans.jpg', 'harbour.jpg'];
const REGULARS = ['Nina Baumann', 'Jonas Keller', 'Elena Marti', 'Amélie Laurent', 'Ivo Wyss'];

/** Months of small talk, the same at every start. */
function smallTalk(length: number, writers = REGULARS): Line[] {
  // The length is the start number, so two chats of equal length draw the same numbers. The draws
  // depend on their order: one more or one fewer shifts everything after it.
  const random = randomNumbers(length);
  // The list must not be empty, or the result is undefined in spite of its type.
  const pick = (list: string[]) => list[Math.floor(random() * list.length)]!;
  // Hours since midnight UTC. Adding whole days and taking off an hour of the day gives a fixed
  // time on an earlier day. For 1200 lines, index 0 lies 101 days back between 6:00 and 6:30, and
  // index 1198 two days back between 16:00 and 16:30. The length has to be a multiple of 12:
  // otherwise the hour starts over in the middle of a day and the lines are no longer in order.
  const hourNow = (Date.now() / HOUR) % 24;
  // Twelve a day while the shops are open, up to the day before yesterday; then one more.
  const hoursAgo = (index: number) =>
    hourNow + 24 * (1 + Math.ceil((length - index) / 12)) - (6 + (index % 12) + random() / 2);
  // The first writer in the list opens the chat and so becomes its founder. The last line is 26
  // hours old, later than any other, as those end at least 31 hours back. Each fortieth line
  // (index 39, 79 and so on) carries a picture.
  return Array.from({ length }, (_, index) => [
    index ? pick(writers) : writers[0]!,
    pick(SHOP_TALK),
    index < length - 1 ? hoursAgo(index) : 26,
    index % 40 === 39 ? { files: [pick(SHOP_PICTURES)] } : {},
  ]);
}

/**
 * The names must be those of the company's people and teams, since each is looked up. `repliesTo`
 * counts from zero: the 3 in the menu chat is the question about how many cards, so a line put in
 * before it moves the target. The chats whose last line is less than an hour old start out unread.
 */
const harbourpine: ChatSeed[] = [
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
      ['Luca Bianchi', '', 4.88, { files: ['Winter blend recipe.pdf'] }],
      ['Elena Marti', 'Perfect, I will add them. Jonas, how many cards does your shop need?', 4.8],
      ['Jonas Keller', 'Six would be great, one for each grinder and two spares.', 4.7, { repliesTo: 3 }],
      ['Hannah Vogel', 'These two for the posters?', 4.68, { files: ['espresso.jpg', 'beans.jpg'] }],
      ['Jonas Keller', 'Wrong chat, sorry', 4.67, { isDeleted: true }],
      ['Luca Bianchi', '', 4.66, { isVoice: true }],
      [
        'Elena Marti',
        'When shall we launch the winter menu?',
        4.64,
        {
          poll: {
            'First of the month': ['Hannah Vogel', 'Luca Bianchi'],
            'A week later': [],
            'After the holidays': [],
          },
        },
      ],
      ['Elena Marti', 'Recipe cards are printed and on their way to all shops', 4.6],
    ],
  },
  {
    people: ['Amélie Laurent', 'Elena Marti'],
    messages: [['Elena Marti', 'Thanks, see you at the tasting!', 22]],
  },
  {
    teams: ['Roastery team'],
    logo: 'beans.jpg',
    mutedBy: ['Elena Marti'],
    messages: [
      ['Luca Bianchi', 'Samples are on the long table.', 25.2],
      ['Luca Bianchi', '', 25, { files: ['pour.webm'] }],
    ],
  },
  { teams: ['Barista trainers'], messages: [['Hannah Vogel', 'The module is open for everybody now.', 30]] },
  {
    people: ['Tomás Rojas', 'Elena Marti'],
    messages: [
      ['Tomás Rojas', 'Back from Huila on Thursday.', 44.1],
      ['Tomás Rojas', 'Which day suits you for the cupping?', 44, { poll: { Friday: [], Monday: [] } }],
    ],
  },
  {
    teams: ['Shop leads'],
    messages: [['Nina Baumann', 'Rota for December is online.', 50, { files: ['Rota December.xlsx'] }]],
  },
  { people: ['Luca Bianchi', 'Jonas Keller'], messages: [['Luca Bianchi', 'Your order leaves at six.', 52]] },
  { people: ['Elena Marti'], messages: [['Elena Marti', 'Call the supplier about oat milk', 70]] },
  { title: 'Counter talk', logo: 'counter.jpg', people: REGULARS, messages: smallTalk(1200) },
];

/**
 * The newest line is four hours old, so this company starts with no unread chat.
 */
const bergblick: ChatSeed[] = [
  {
    teams: ['Station Enzian'],
    messages: [['Marija Horvat', 'Übergabe heute um 14:45 im Stationszimmer.', 4]],
  },
  { people: ['Beat Zgraggen', 'Ruth Amstutz'], messages: [['Beat Zgraggen', 'Passt Donnerstag um 10?', 6]] },
];

export const chatSeeds = perCompany({ harbourpine, bergblick });

/** The chats of the busiest teams, which give the word cloud something to show. */
export function busyTeamChats(company: Company): ChatSeed[] {
  return perCompany({ harbourpine: ['Lucerne quay shop'], bergblick: [] })(company).map(team => {
    // The audience comes as user ids but lines carry screen names, hence the way back through the
    // seeded people. Their order there decides who is first.
    const members = [...company.audience([company.teamCalled(team).teamId])];
    const writers = company.seed.people
      .filter(({ userId }) => members.includes(userId))
      .map(({ screenName }) => screenName);
    // The extra line is six minutes old, which leaves the chat unread for everybody but the first
    // writer. The 240 lines before it cover twenty days.
    return { teams: [team], messages: [...smallTalk(240, writers), [writers[0]!, SHOP_TALK[1]!, 0.1]] };
  });
}

/** What newcomers once asked somebody, who so has more than a page of chats. */
export const questionSeeds = perCompany({
  harbourpine: {
    to: 'Elena Marti',
    count: 24,
    questions: [
      'Where do I find my payslip?',
      'Could you confirm my holidays in May?',
      'Thank you for the warm welcome!',
      'I have moved. Who needs my new address?',
      'Is there still a place in the latte art course?',
    ],
  },
  bergblick: {
    to: 'Ruth Amstutz',
    count: 3,
    questions: [
      'Wo finde ich den Ferienantrag?',
      'Danke für die Einführung!',
      'Kann ich am Freitag tauschen?',
    ],
  },
});
