/*
 * Describes a coffee company with English texts as seed data, much larger than a handful of named
 * people: a generated crowd fills its shops and departments. The named people and the crowd are
 * made once when the module loads, while staff and teams are built anew by each call. Teams refer
 * to their members and to their parent team by name, and other seeds use the same names, so
 * spellings have to agree everywhere, accents included.
 */
import { timeAgo } from '../core/company';
import { enterpriseDefaults } from './enterprise';
import { ALL_PREDICATES, crowd, people, teams, TEAM_MANAGER } from './people';
import type { CompanySeed } from './types';

/**
 * The people whom accounts, teams, chats or other seeds mention by name. Fields left out here are
 * left to `people`. The absence at the end of the list runs from 72 hours before now to 216 hours
 * after it: a negative number given to `timeAgo` lies ahead. Both are worked out when the module
 * loads, so the person is away whenever the program has just started.
 */
const NAMED = [
  { name: 'Elena Marti', title: 'Head of People', predicates: ALL_PREDICATES, isAdmin: true },
  { name: 'Nina Baumann', title: 'Head of Shops', predicates: TEAM_MANAGER },
  {
    name: 'Luca Bianchi',
    title: 'Roastery Lead',
    dateOfBirth: '14-03-1985',
    profileDescription: 'Roasting since 2009. Ask me about blends, or come to the cupping on Fridays.',
    predicates: ['post:news'],
  },
  { name: 'Jonas Keller', title: 'Barista, Zurich station' },
  { name: 'Marc Dubois', title: 'Partner, Dubois Bakery', role: 'ROLE_GUEST_USER' as const },
  { name: 'Priya Nair', title: 'Shop Lead, Basel Rhine', hasInitialPassword: true },
  { name: 'Tomás Rojas', title: 'Green Coffee Buyer', hasAcceptedTerms: false },
  { name: 'Clara Hoffmann', title: 'Accountant', accountStatus: 'SUSPENDED' as const },
  {
    name: 'Hannah Vogel',
    title: 'Barista Trainer',
    predicates: ['post:news_teams', 'organize:learning_events'],
  },
  { name: 'Amélie Laurent', title: 'Shop Lead, Geneva Plainpalais' },
  { name: 'Sofia Ferreira', title: 'Communications Manager', predicates: ['manage:news', 'manage:alerts'] },
  { name: 'Diego Santos', title: 'Driver', accountStatus: 'SUSPENDED' as const },
  {
    name: 'Ivo Wyss',
    title: 'Machine Technician',
    outOfOfficeStart: timeAgo(3 * 24),
    outOfOfficeEnd: timeAgo(-9 * 24),
    outOfOfficeMessage: 'In the mountains. For broken grinders please call Logistics.',
  },
];

/**
 * Places handed to `people` for the whole staff. They are not tied to the shops below, of which
 * there are more.
 */
const PLACES = ['Zurich', 'Basel', 'Geneva', 'Bern', 'Lucerne', 'Dietikon'];

/**
 * Each list is one text parted by commas, and a line that goes on has to end in a comma and a
 * space: without it `Paula` and `Quentin` would become one name. A title may be listed more than
 * once and then fills more of the list: `Barista` takes 3 of 11 places, `Shift Lead` 2.
 */
const CROWD = crowd(
  307,
  'Anna, Ben, Chiara, Daniel, Eva, Fabio, Gian, Helen, Ilija, Julia, Kofi, Lara, Mateo, Noemi, Olivier, Paula, ' +
    'Quentin, Rahel, Samuel, Tanja, Urs, Valentina, Werner, Xenia, Yara, Zoe, Aaron, Bettina, Cédric, Dominik, ' +
    'Esther, Florian, Giulia, Hamid, Irina, Jan, Katrin, Leo, Maja, Nils, Oliwia, Patrick, Ramona, Sandro, Thea',
  'Meier, Müller, Schmid, Weber, Huber, Schneider, Steiner, Fischer, Gerber, Brunner, Baumgartner, Frei, Moser, ' +
    'Rossi, Ferrari, Favre, Rochat, Girard, Moreau, Silva, Costa, Petrović, Kovač, Nowak, Jensen, Okafor, Tanaka, ' +
    'Haddad, Lindqvist, Murphy, Graf, Roth, Suter, Zimmermann, Bühler, Egli',
  'Barista, Barista, Barista, Shift Lead, Shift Lead, Roaster, Packing, Driver, Baker, Customer Care, Shop Assistant',
  NAMED,
);

/**
 * Only the first ` shop` is cut from the name, so `Zurich station shop` is described as `Everybody
 * who works at Zurich station`. The parent `Shops` has to exist under just this name. Without
 * `members` the field is undefined and the shop has only its `others`.
 */
const shop = (name: string, others: number, members?: string[]) => ({
  name,
  description: `Everybody who works at ${name.replace(' shop', '')}`,
  under: 'Shops',
  others,
  members,
});

export function harbourpine(): CompanySeed {
  // The named people stand before the crowd, so a longer or shorter crowd does not move them
  // within the list.
  const staff = people(
    { firstId: 1001, domain: 'harbourandpine.example', language: 'en-US', phone: '+41 79', places: PLACES },
    [...NAMED, ...CROWD],
  );
  // Keys of `accounts` are written without accents, unlike the names in `NAMED` and in the teams.
  // The alert to confirm depends on two other places: the alert addressed to `Geneva Plainpalais
  // shop` and that person's membership there. Among the teams, a parent stands above those that
  // name it, down to four levels from `Head office` through `Marketing` and `Events` to the
  // pop-up. Three shops written out and 15 made from the list of places give the 18 of the
  // description. The pop-up's expiry lies 288 hours after the call.
  return {
    name: 'harbourpine',
    password: 'espresso',
    accounts: {
      'elena.marti': 'administrator',
      'nina.baumann': 'team manager',
      'luca.bianchi': 'regular user who may post news',
      'jonas.keller': 'regular user',
      'marc.dubois': 'guest',
      'priya.nair': 'still has an initial password',
      'tomas.rojas': 'has to accept the terms of use',
      'amelie.laurent': 'has an emergency alert to confirm',
      'clara.hoffmann': 'disabled',
    },
    enterprise: {
      ...enterpriseDefaults,
      enterpriseId: 11,
      name: 'Harbour & Pine',
      aliasName: 'harbour-and-pine',
      description: 'Coffee from our own roastery, in 18 shops between Geneva and St. Gallen.',
      website: 'harbourandpine.example',
      email: 'hello@harbourandpine.example',
      phone: '+41 44 500 11 00',
      baseColour: '#2e5170',
      automaticLogin: true,
      showWordCloud: true,
    },
    logo: 'pine.svg',
    terms: 'Harbour & Pine terms of use.pdf',
    pictures: ['beans.jpg', 'harbour.jpg', 'forest.jpg', 'lake.jpg', 'espresso.jpg'],
    people: staff,
    teams: teams(201, staff, [
      { name: 'Shops', description: 'All shops and the people who run them', members: ['Nina Baumann'] },
      {
        name: 'Roastery team',
        description: 'Green coffee in, roasted coffee out',
        members: ['Luca Bianchi', 'Elena Marti', 'Tomás Rojas', 'Ivo Wyss', 'Marc Dubois'],
        others: 24,
      },
      {
        name: 'Head office',
        description: 'People, money, brand and IT',
        members: ['Elena Marti', 'Sofia Ferreira'],
        others: 20,
      },
      {
        name: 'Barista trainers',
        description: 'Who teaches what, and when',
        members: ['Hannah Vogel', 'Elena Marti', 'Jonas Keller'],
        others: 6,
      },
      {
        name: 'Shop leads',
        description: 'One lead for each shop',
        under: 'Shops',
        members: ['Nina Baumann', 'Priya Nair', 'Amélie Laurent', 'Elena Marti'],
        others: 14,
      },
      shop('Zurich station shop', 16, ['Jonas Keller', 'Nina Baumann']),
      shop('Basel Rhine shop', 12, ['Priya Nair']),
      shop('Geneva Plainpalais shop', 12, ['Amélie Laurent']),
      ...(
        'Zurich Seefeld, Zurich Oerlikon, Bern old town, Lucerne quay, Lausanne Flon, Winterthur, St. Gallen, Zug, ' +
        'Lugano lake, Fribourg, Neuchâtel, Biel, Thun, Chur, Schaffhausen'
      )
        .split(', ')
        .map(place => shop(`${place} shop`, 12)),
      { name: 'Logistics', description: 'Vans, routes and the warehouse in Dietikon', others: 18 },
      {
        name: 'Customer care',
        description: 'Questions from customers and the web shop',
        under: 'Head office',
        others: 9,
      },
      {
        name: 'Marketing',
        description: 'Campaigns, packaging and events',
        under: 'Head office',
        members: ['Sofia Ferreira'],
        others: 7,
      },
      { name: 'Events', description: 'Fairs, tastings and markets', under: 'Marketing', others: 4 },
      {
        name: 'Summer pop-up',
        description: 'The coffee cart at the lake',
        under: 'Events',
        expiryDate: timeAgo(-12 * 24),
      },
    ]),
  };
}
