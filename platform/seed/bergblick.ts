/*
 * Describes a care company with German texts as seed data: its staff, teams, accounts and
 * settings. The named people and the generated crowd are prepared once when the module loads; each
 * call then turns both into staff and hands that staff to the teams. Names tie the parts together,
 * so a person or team renamed in one place has to be renamed wherever it is mentioned.
 */
import { enterpriseDefaults } from './enterprise';
import { ALL_PREDICATES, crowd, people, teams, TEAM_MANAGER } from './people';
import type { CompanySeed } from './types';

/**
 * People whom accounts, teams or other seeds mention by name. The flags carry the states that
 * `accounts` describes, such as an initial password or terms not yet accepted. `as const` keeps
 * the role a literal type; without it the type would widen to any string.
 */
const NAMED = [
  { name: 'Ruth Amstutz', title: 'Geschäftsleiterin', predicates: ALL_PREDICATES, isAdmin: true },
  { name: 'Beat Zgraggen', title: 'Leiter Pflege', predicates: TEAM_MANAGER },
  { name: 'Lea Odermatt', title: 'Fachfrau Gesundheit' },
  { name: 'Karim Benali', title: 'Physiotherapeut, extern', role: 'ROLE_GUEST_USER' as const },
  { name: 'Vreni Inderbitzin', title: 'Köchin', hasInitialPassword: true },
  { name: 'Silvan Gisler', title: 'Technischer Dienst', hasAcceptedTerms: false },
  { name: 'Marija Horvat', title: 'Stationsleiterin Enzian', predicates: ['post:news_teams'] },
];

/**
 * The lists are single texts parted by commas. Where one runs over two lines, the first has to end
 * in a comma and a space, or two names would fuse into one.
 */
const CROWD = crowd(
  51,
  'Andrea, Bruno, Corina, David, Elsbeth, Franziska, Gabriela, Heidi, Isabelle, Josef, Kathrin, Livia, Manuela, ' +
    'Nadja, Othmar, Petra, Reto, Selina, Tobias, Ursula, Violeta, Walter, Yvonne',
  'Arnold, Bissig, Camenzind, Dillier, Epp, Furrer, Gamma, Herger, Imhof, Jauch, Kempf, Lussmann, Muheim, Nager, ' +
    'Planzer, Regli, Schuler, Tresch, Walker, Ziegler',
  'Pflegefachfrau, Pflegefachmann, Fachperson Betreuung, Pflegehilfe, Hauswirtschaft, Nachtwache, Lernende, Aktivierung',
  NAMED,
);

export function bergblick(): CompanySeed {
  // The named people come before the crowd, so a change to the crowd leaves their places in the
  // list as they are.
  const staff = people(
    {
      firstId: 5001,
      domain: 'bergblick.example',
      language: 'de-CH',
      phone: '+41 78',
      places: ['Altdorf', 'Schattdorf'],
    },
    [...NAMED, ...CROWD],
  );
  // The keys of `accounts` are names in small letters joined by a dot. The defaults are spread
  // first, so the values after them win. `under` repeats the name of a team listed further up, and
  // `terms` has to match a key of `DOCUMENTS` to the letter.
  return {
    name: 'bergblick',
    password: 'bergluft',
    accounts: {
      'ruth.amstutz': 'administrator',
      'beat.zgraggen': 'team manager',
      'lea.odermatt': 'regular user',
      'karim.benali': 'guest',
      'vreni.inderbitzin': 'still has an initial password',
      'silvan.gisler': 'has to accept the terms of use',
    },
    enterprise: {
      ...enterpriseDefaults,
      enterpriseId: 12,
      name: 'Pflege Bergblick',
      aliasName: 'pflege-bergblick',
      description: 'Vier Häuser, ein Ziel: gut leben im Alter.',
      website: 'bergblick.example',
      email: 'info@bergblick.example',
      phone: '+41 41 500 12 00',
      baseColour: '#8c3b4a',
      automaticLogin: false,
      ravlexEnabled: true,
    },
    logo: 'mountain.svg',
    terms: 'Nutzungsbedingungen Bergblick.pdf',
    pictures: ['lake.jpg', 'forest.jpg'],
    people: staff,
    teams: teams(501, staff, [
      { name: 'Pflege', description: 'Alle Stationen', members: ['Beat Zgraggen', 'Ruth Amstutz'] },
      {
        name: 'Station Enzian',
        description: 'Haus A, 1. Stock',
        under: 'Pflege',
        members: ['Marija Horvat', 'Lea Odermatt', 'Karim Benali'],
        others: 9,
      },
      { name: 'Station Arnika', description: 'Haus A, 2. Stock', under: 'Pflege', others: 10 },
      {
        name: 'Station Edelweiss',
        description: 'Haus B',
        under: 'Pflege',
        members: ['Beat Zgraggen'],
        others: 10,
      },
      { name: 'Küche', description: 'Menüplan und Diäten', members: ['Vreni Inderbitzin'], others: 5 },
      {
        name: 'Hausdienst',
        description: 'Technik, Reinigung und Wäsche',
        members: ['Silvan Gisler'],
        others: 6,
      },
    ]),
  };
}
