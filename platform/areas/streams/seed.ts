/*
 * Describes as plain data which categories, streams, posts, followers and remarks a company starts
 * with. Nothing is built here: state.ts reads the seed through streamSeeds and turns titles, names
 * and hours into ids, people and timestamps. Entries refer to one another by their exact text,
 * such as a stream to its categories. The order counts as well, because ids, keepers and random
 * draws follow it, so a new entry in the middle shifts what comes after it.
 */
import { perCompany } from '../../core/company';

/**
 * Post ids are handed out in the order of the list, not by age.
 */
export interface PostSeed {
  /**
   * The name that company.personCalled turns into the author.
   */
  by: string;
  title: string;
  message: string;
  /** Below 0 for one that is planned. */
  hoursAgo: number;
  files?: string[];
  commentsDisabled?: boolean;
  /** So many, whatever chance would give it. */
  comments?: number;
}

/**
 * Besides the number of older posts, `earlier` sets how popular a stream is: the chance of
 * following is 0.1 plus a hundredth for each such post, so 30 gives 0.4.
 */
export interface StreamSeed {
  title: string;
  about: string;
  /**
   * A title that matches no category is left out without an error. The stream gets its ids in the
   * order of the categories, not of this list.
   */
  categories: string[];
  /**
   * Serves both as logo and as cover image.
   */
  picture?: string;
  posts?: PostSeed[];
  /** How many posts of the last months stand below those. */
  earlier?: number;
}

/**
 * Keepers, topics and remarks are picked by index, so streams need at least one keeper, earlier
 * posts a topic, and comments a remark.
 */
interface StreamsSeed {
  /** Each with the title of its parent, which comes before it. */
  categories: [title: string, parent?: string][];
  /**
   * The first gets id 940 and the first keeper, the second 941 and the next keeper; after the last
   * keeper it starts again.
   */
  streams: StreamSeed[];
  /** Who keeps the streams, in turn. */
  keepers: string[];
  /** What these people follow. For everybody else chance decides. */
  followers: Record<string, string[]>;
  /** What earlier posts and all comments say. */
  topics: [title: string, message: string][];
  /**
   * Picked by post id plus the comment's place, so neighbouring comments take different entries as
   * long as there are two or more.
   */
  remarks: string[];
}

/**
 * A small stream: two earlier posts, and thus a chance of 0.12 that somebody without a list in
 * `followers` follows it.
 */
const club = (title: string, category: string, about: string): StreamSeed => ({
  title,
  about,
  categories: [category],
  earlier: 2,
});
const shop = (place: string) =>
  club(`${place} shops`, 'Regions', `Shifts, deliveries and small talk in ${place}.`);

/**
 * Some entries rest on special values. `comments: 0` leaves a post without comments, since 0 isn't
 * replaced by chance. `hoursAgo: -50` puts a post about two days ahead, among the planned ones. An
 * empty follower list means that this person follows nothing, while a name that isn't listed
 * leaves it to chance.
 */
const harbourpine: StreamsSeed = {
  categories: [
    ['Coffee'],
    ['At the bar', 'Coffee'],
    ['Espresso and milk', 'At the bar'],
    ['Filter', 'At the bar'],
    ['Beans and roasting', 'Coffee'],
    ['Our shops'],
    ['Regions', 'Our shops'],
    ['Running a shop', 'Our shops'],
    ['After work'],
    ['Sustainability'],
  ],
  streams: [
    {
      title: 'Brewing notes',
      about:
        'Recipes, ratios and what we learn at the grinder. Tell the others what worked, and what did not.',
      categories: ['Filter', 'Espresso and milk'],
      picture: 'espresso.jpg',
      earlier: 30,
      posts: [
        {
          by: 'Luca Bianchi',
          title: 'Brewing at altitude',
          message: 'Water boils at 93 °C in Arosa. What that does to a winter filter coffee.',
          hoursAgo: 12,
          files: ['lake.jpg'],
          comments: 7,
        },
        {
          by: 'Elena Marti',
          title: 'House recipe for the batch brewer',
          message: '60 g to the litre, 94 °C, five and a half minutes. Please keep to it in every shop.',
          hoursAgo: 30,
          commentsDisabled: true,
          comments: 0,
        },
        {
          by: 'Elena Marti',
          title: 'The spring filter is coming',
          message: 'A washed Ethiopian, with its recipe card.',
          hoursAgo: -50,
        },
      ],
    },
    {
      title: 'From the roastery',
      about: 'What is in the drum this week, and what arrives next.',
      categories: ['Beans and roasting'],
      picture: 'beans.jpg',
      earlier: 24,
      posts: [
        {
          by: 'Luca Bianchi',
          title: 'The new Huila lot is in',
          message: 'Plum and cane sugar. We cup it on Friday at ten, and everybody is welcome.',
          hoursAgo: 3,
          files: ['beans.jpg', 'counter.jpg'],
        },
      ],
    },
    {
      title: 'Latte art',
      about: 'Hearts, tulips and the odd swan.',
      categories: ['Espresso and milk'],
      picture: 'counter.jpg',
      earlier: 41,
    },
    {
      title: 'Weekend outings',
      about: 'Who comes along? Hikes, swims and day trips.',
      categories: ['After work'],
      picture: 'lake.jpg',
      earlier: 18,
    },
    {
      title: 'Ideas for the shops',
      about: 'Small changes that make a shift easier.',
      categories: ['Running a shop'],
      earlier: 22,
    },
    { title: 'Swap and sell', about: 'Bikes, books and flats that look for somebody new.', categories: [] },
    ...['Zurich', 'Basel', 'Geneva', 'Bern', 'Lucerne', 'Dietikon'].map(shop),
    club('Cold brew', 'Filter', 'Steeping times and summer recipes.'),
    club('Plant milks', 'Espresso and milk', 'What foams, what splits and what guests ask for.'),
    club('Machine care', 'Espresso and milk', 'Backflushing, gaskets and strange noises.'),
    club('Origin trips', 'Beans and roasting', 'Notes from the farms that we buy from.'),
    club('Cupping club', 'Beans and roasting', 'Train your palate, every other week.'),
    club('Shift planning', 'Running a shop', 'How other shops fill their rota.'),
    club('Shop windows', 'Running a shop', 'Displays of the season.'),
    club('Running group', 'After work', 'Tuesdays along the river, at any pace.'),
    club('Book corner', 'After work', 'One book a month.'),
    club('Home baking', 'After work', 'Sourdough, and what goes with an espresso.'),
    club('Parents at work', 'After work', 'Day care, holidays and swapped shifts.'),
  ],
  keepers: ['Elena Marti', 'Nina Baumann'],
  followers: {
    'Elena Marti': ['Brewing notes', 'From the roastery', 'Ideas for the shops', 'Swap and sell'],
    'Nina Baumann': ['Ideas for the shops', 'Latte art'],
    'Luca Bianchi': ['Brewing notes', 'From the roastery'],
    'Jonas Keller': ['Brewing notes', 'Latte art'],
    'Hannah Vogel': [],
  },
  topics: [
    [
      'A question for the early shift',
      'How do you get ready in twenty minutes? I would love to hear your order of things.',
    ],
    [
      'Tried something new today',
      'It took three attempts, but the third was worth it. Ask me if you want the details.',
    ],
    [
      'Who is in next week?',
      'We meet on Thursday after closing. Leave a comment so that I know how many we are.',
    ],
    ['Thank you all', 'So many answers to my last question. I tried most of them, and the simplest won.'],
    ['Three things I learnt this month', 'Weigh everything, change one thing at a time, and write it down.'],
    ['A tip from a guest', 'One of our regulars had an idea that was too good to keep to ourselves.'],
    ['Looking for a second opinion', 'We can’t agree in our team. How does your shop do it?'],
  ],
  remarks: [
    'Thanks for sharing!',
    'We do the same in our shop.',
    'Count me in.',
    'I will try that tomorrow.',
    'Good to know, I had no idea.',
    'Could you show us at the next training?',
    'That explains a lot.',
  ],
};

/**
 * The one keeper gets both streams, as index % 1 is 0, and follows both, so the earlier posts have
 * somebody to write them.
 */
const bergblick: StreamsSeed = {
  categories: [],
  streams: [
    { title: 'Pflegewissen', about: 'Fragen und Tipps aus dem Pflegealltag.', categories: [], earlier: 14 },
    { title: 'Ausflüge', about: 'Wer kommt mit?', categories: [], picture: 'forest.jpg', earlier: 9 },
  ],
  keepers: ['Beat Zgraggen'],
  followers: { 'Beat Zgraggen': ['Pflegewissen', 'Ausflüge'] },
  topics: [
    ['Eine Frage in die Runde', 'Wie macht ihr das auf eurer Station?'],
    ['Wer ist nächste Woche dabei?', 'Wir treffen uns am Donnerstag nach dem Frühdienst.'],
  ],
  remarks: ['Danke für den Hinweis!', 'Ich bin dabei.', 'Das machen wir auch so.'],
};

export const streamSeeds = perCompany({ harbourpine, bergblick });
