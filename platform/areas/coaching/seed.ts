/*
 * Describes the criteria, requests and comments that each company's coaching starts with. People,
 * teams and files stand by name, and ages are in days, to be resolved when the state is built. A
 * few requests are written out, and a helper makes long series so that lists fill more than a
 * handful of rows.
 */
import type { ReviewRatingCriteriaDTO } from '../../../src/app/api/model/review-rating-criteria-dto';
import { perCompany } from '../../core/company';

export type CriterionTexts = Pick<ReviewRatingCriteriaDTO, 'titleTranslations' | 'descriptionTranslations'>;

interface ReviewSeed {
  by: string;
  title: string;
  description: string;
  file: string;
  /**
   * Fractions are allowed: 0.1 is 2.4 hours. Only requests older than three days can start out
   * rated.
   */
  daysAgo: number;
  /** People, or a team. */
  to: string[] | string;
  /**
   * Turned around when the state is built: a private review is one that is not shareable.
   */
  isPrivate?: boolean;
}

interface CoachingSeed {
  criteria: CriterionTexts[];
  reviews: ReviewSeed[];
  /**
   * Handed out in turn by rating id, so they should fit any review. The empty one gives a rating
   * without words.
   */
  comments: string[];
}

/**
 * The descriptions may be left out and are then empty texts, not missing ones.
 */
const criterion = (EN: string, DE: string, about = '', aboutInGerman = ''): CriterionTexts => ({
  titleTranslations: { EN, DE },
  descriptionTranslations: { EN: about, DE: aboutInGerman },
});
/**
 * Must be the first criterion of each company, since the first place can be neither moved nor
 * deleted and goes into every new review. Both companies share these translation objects. An edit
 * replaces them on one company's criterion and does not write into them, so the other keeps its
 * texts.
 */
const overall = criterion('Overall impression', 'Gesamteindruck');

const POURS = [
  'heart',
  'tulip',
  'rosetta',
  'swan',
  'stacked tulip',
  'oat milk heart',
  'winged tulip',
  'slow rosetta',
];
/**
 * Makes 8 * 3 = 24 requests from oldest to newest. Pours lie 15 days apart and the rounds of one
 * pour 4 days. With `firstDay` 5, the first heart is 5 + 8 * 15 = 125 days old and the last
 * rosetta 5 + 15 - 8 = 12.
 */
const practice = (by: string, to: string[], firstDay: number): ReviewSeed[] =>
  POURS.flatMap((pour, index) =>
    ['first try', 'second try', 'under time pressure'].map((round, step) => ({
      by,
      to,
      title: `Latte art: ${pour}, ${round}`,
      description: `I am practising the ${pour} for the bar exam. Is the milk right, and do I start low enough?`,
      file: 'pour.webm',
      daysAgo: firstDay + (POURS.length - index) * 15 - step * 4,
    })),
  );

/**
 * The requests of 0.1 and 1 day stay open for all reviewers, so there is something left to rate.
 * In the second series the cut at 21 drops the three newest, those of the last pour.
 */
const harbourpine: CoachingSeed = {
  criteria: [
    overall,
    criterion(
      'Technique',
      'Technik',
      'Steady hands and the right steps in the right order',
      'Ruhige Hand, die richtigen Schritte in der richtigen Folge',
    ),
    criterion(
      'Cleanliness',
      'Sauberkeit',
      'Bar, tools and cups as a guest would like to see them',
      'Bar, Werkzeug und Tassen, wie Gäste sie sehen möchten',
    ),
    criterion(
      'Presentation',
      'Präsentation',
      'Clear, friendly and to the point',
      'Klar, freundlich und auf den Punkt',
    ),
  ],
  reviews: [
    {
      by: 'Jonas Keller',
      title: 'My pour-over for the guest tasting',
      description:
        'I will brew this in front of guests on Friday.\nPlease watch the pace of the second pour.',
      file: 'pour.webm',
      daysAgo: 0.1,
      to: ['Elena Marti', 'Hannah Vogel'],
    },
    {
      by: 'Elena Marti',
      title: 'Recipe card for the winter blend',
      description: 'Could a new colleague follow this card without asking anybody?',
      file: 'Winter blend recipe.pdf',
      daysAgo: 1,
      to: ['Jonas Keller', 'Luca Bianchi'],
      isPrivate: true,
    },
    {
      by: 'Nina Baumann',
      title: 'The new counter at the station shop',
      description: 'We moved the grinder to the left. Does it still look inviting?',
      file: 'counter.jpg',
      daysAgo: 9,
      to: 'Shop leads',
    },
    {
      by: 'Elena Marti',
      title: 'Dialling in the house espresso',
      description: 'This picture is meant for the basics course. Is the crema as we teach it?',
      file: 'espresso.jpg',
      daysAgo: 20,
      to: 'Zurich station shop',
    },
    ...practice('Jonas Keller', ['Elena Marti'], 5),
    ...practice('Elena Marti', ['Jonas Keller'], 7).slice(0, 21),
  ],
  comments: [
    'Calm and clean. Start a little closer to the cup next time.',
    '',
    'A big step since last time. I would show this to the new colleagues.',
    'Good result, but wipe the wand straight away.\nOtherwise nothing to add.',
  ],
};

/**
 * At four days old, the one request is just past the age from which ratings can be submitted.
 */
const bergblick: CoachingSeed = {
  criteria: [overall, criterion('Clarity', 'Verständlichkeit')],
  reviews: [
    {
      by: 'Lea Odermatt',
      title: 'Merkblatt zur Händehygiene',
      description: 'Ist das Merkblatt auch für Angehörige verständlich?',
      file: 'Händehygiene.pdf',
      daysAgo: 4,
      to: ['Beat Zgraggen', 'Ruth Amstutz'],
    },
  ],
  comments: ['Klar und freundlich geschrieben, danke!'],
};

export const coachingSeeds = perCompany({ harbourpine, bergblick });
