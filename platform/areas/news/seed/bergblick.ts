/*
 * Supplies the German sample posts of a care home, as plain data that seedPosts turns into posts.
 * People, teams and files are given by name, so each name has to match one in the company's own
 * data. The times count back from the present, which keeps the posts equally fresh whenever the
 * data is loaded.
 */
import type { NewsSeed } from '.';

/**
 * One post a week, going back in time: index 0 is 10 days old and announces week 51, index 15 is
 * 115 days old and announces week 36. The likes run from 12 down to 8 and start over after five
 * posts.
 */
const weekly: NewsSeed[] = Array.from({ length: 16 }, (_, index) => ({
  by: 'Vreni Inderbitzin',
  hoursAgo: 24 * (10 + index * 7),
  title: `Menüplan Woche ${51 - index}`,
  message: 'Der neue Menüplan hängt in allen Häusern. Diäten bitte bis Donnerstag um 10 Uhr melden.',
  tags: ['Küche'],
  files: ['Menüplan.pdf'],
  likes: 12 - (index % 5),
}));

/**
 * Positions give the ids, so an entry added in the middle shifts those of all later posts. The
 * post with negative hours is still planned, here 60 hours ahead. The order does not affect the
 * feed, which sorts by time and pin.
 */
export const bergblick: NewsSeed[] = [
  {
    by: 'Ruth Amstutz',
    hoursAgo: 3,
    title: 'Grippezeit: Masken im Haus B',
    message:
      '<p>Ab heute tragen wir im Haus B auf allen Stationen eine Maske. Besuche bleiben möglich. Bitte bestätigen Sie, dass Sie das gelesen haben.</p>',
    tags: ['Hygiene'],
    files: ['Händehygiene.pdf'],
    pinned: true,
    markAsReadEnabled: true,
    likes: 18,
    readers: 25,
    comments: [['Marija Horvat', 'Masken liegen beim Empfang bereit.', 2]],
    translations: {
      en: [
        'Flu season: masks in house B',
        '<p>From today we wear masks on all wards of house B. Visits are still possible. Please confirm that you have read this.</p>',
      ],
      fr: [
        'Grippe: masques dans la maison B',
        '<p>Dès aujourd’hui, nous portons un masque dans toutes les unités de la maison B. Les visites restent possibles. Merci de confirmer que vous avez lu ce message.</p>',
      ],
    },
  },
  {
    by: 'Marija Horvat',
    to: ['Station Enzian'],
    hoursAgo: 9,
    title: 'Frau Zurfluh wird 100',
    message:
      'Am Dienstag um 15 Uhr stossen wir an. Wer früher aus der Schicht kann, ist herzlich eingeladen.',
    tags: ['Anlässe'],
    files: ['lake.jpg'],
    likes: 11,
  },
  {
    by: 'Beat Zgraggen',
    to: ['Pflege'],
    hoursAgo: 27,
    title: 'Der Dienstplan für Januar ist da',
    message: 'Abtausch bitte bis Freitag untereinander klären und mir kurz melden.',
    tags: ['Dienstplan'],
    files: ['Dienstplan Januar.xlsx'],
    likes: 7,
  },
  {
    by: 'Ruth Amstutz',
    hoursAgo: 52,
    title: 'Danke für die Festtage',
    message:
      '<p>Ihr habt Weihnachten für 164 Bewohnerinnen und Bewohner schön gemacht. Das vergessen wir nicht.</p>',
    tags: ['Danke'],
    files: ['lake.jpg', 'forest.jpg'],
    likes: 41,
  },
  {
    by: 'Silvan Gisler',
    hoursAgo: 76,
    title: 'Lift im Haus A steht am Mittwoch still',
    message: 'Von 9 bis 11 Uhr wird der Lift gewartet. Der Bettenlift fährt.',
    tags: ['Haustechnik'],
    likes: 3,
  },
  {
    by: 'Ruth Amstutz',
    hoursAgo: -60,
    title: 'Einladung zum Neujahrsapéro',
    message: 'Am 8. Januar um 17 Uhr im Saal.',
    tags: ['Anlässe'],
  },
  ...weekly,
];
