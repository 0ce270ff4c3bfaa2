/*
 * Holds the conversations that the chats of two companies start with, as plain data handed to
 * perCompany under each company's key. Teams, people and authors are written as names, not ids,
 * and times as hours before now, so the chats stay recent whenever the data is used.
 */
import { perCompany } from '../../core/company';

interface ChatSeed {
  /** None for a talk of two people. */
  title?: string;
  /** A chat of whole teams, or of these people. */
  teams?: string[];
  /**
   * Where people are listed, the author of each message is among them. A single name makes a chat
   * somebody has with themselves.
   */
  people?: string[];
  /**
   * Author, text and age, oldest message first. Fractions are allowed: 0.3 hours is 18 minutes
   * ago.
   */
  messages: [by: string, text: string, hoursAgo: number][];
}

/**
 * Covers a chat of each sort: teams, two people, a titled group and one person alone. The chats
 * stand with the latest talk first, but ownChannels sorts by timestamp anyway.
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
 * A smaller set with German texts, one team chat and one talk of two people.
 */
const bergblick: ChatSeed[] = [
  {
    teams: ['Station Enzian'],
    messages: [['Marija Horvat', 'Übergabe heute um 14:45 im Stationszimmer.', 4]],
  },
  { people: ['Beat Zgraggen', 'Ruth Amstutz'], messages: [['Beat Zgraggen', 'Passt Donnerstag um 10?', 6]] },
];

export const chatSeeds = perCompany({ harbourpine, bergblick });
