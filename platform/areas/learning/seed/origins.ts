/*
 * Turns one table of coffee origins into two lists that run in step: a short content with a
 * picture and two questions, and a module that holds just that content. A row's index decides its
 * ids, codes, age and picture in both lists. The link between them is arithmetic, 1201 plus the
 * index on either side, so both have to change together.
 */
import { ask, show, type ContentSeed, type ModuleSeed } from './types';

const PICTURES = ['forest.jpg', 'beans.jpg', 'lake.jpg', 'harbour.jpg'];

/**
 * Add new rows at the end: a row put in the middle shifts the ids, codes and pictures of those
 * after it. The last row is the newest.
 */
const ORIGINS = [
  ['Brazil', 'Cerrado', 'nuts and chocolate'],
  ['Colombia', 'Huila', 'caramel and red apple'],
  ['Ethiopia', 'Yirgacheffe', 'jasmine and lemon'],
  ['Kenya', 'Nyeri', 'blackcurrant'],
  ['Guatemala', 'Antigua', 'cocoa and spice'],
  ['Costa Rica', 'Tarrazú', 'honey and orange'],
  ['Indonesia', 'Gayo', 'cedar and herbs'],
  ['Rwanda', 'Huye', 'red berries and tea'],
  ['Peru', 'Cajamarca', 'almond and pear'],
  ['Honduras', 'Marcala', 'toffee and apricot'],
  ['India', 'Chikmagalur', 'pepper and malt'],
  ['Mexico', 'Chiapas', 'hazelnut and brown sugar'],
  ['Panama', 'Boquete', 'bergamot and peach'],
  ['El Salvador', 'Santa Ana', 'plum and nougat'],
  ['Burundi', 'Kayanza', 'cranberry and lime'],
  ['Nicaragua', 'Jinotega', 'vanilla and fig'],
] as const;

/** One origin every ten days, the newest a week ago. */
const made = (index: number) => ({
  by: 'Tomás Rojas',
  daysAgo: 7 + 10 * (ORIGINS.length - 1 - index),
  picture: PICTURES[index % PICTURES.length]!,
});

/** An origin's own entry of a column among those of the next two. */
const choices = (index: number, column: 1 | 2) =>
  [0, 1, 2].map(place => {
    // The distances are 0, 1 and 2 in some order, so exactly one option is starred and its place
    // moves with the row. For row 0 and column 1 they are 1, 2, 0, giving Huila, Yirgacheffe,
    // *Cerrado.
    const distance = (place + index + column) % 3;
    return `${distance ? '' : '*'}${ORIGINS[(index + distance) % ORIGINS.length]![column]}`;
  });

export const originContents: ContentSeed[] = ORIGINS.map(([country, region, taste], index) => ({
  ...made(index),
  appId: 1201 + index,
  externalId: `ORG-${101 + index}`,
  minutes: 3,
  title: `Our coffee from ${region}`,
  description: `<p>Where in ${country} it grows and what it tastes of.</p>`,
  levels: {
    [region]: [
      show(`${region}, ${country}`, made(index).picture, `The coffee from ${region} tastes of ${taste}.`),
      ask(`Where in ${country} do we buy?`, choices(index, 1)),
      ask('What does it taste of?', choices(index, 2)),
    ],
  },
}));

export const originModules: ModuleSeed[] = ORIGINS.map(([country, region], index) => ({
  ...made(index),
  id: 1301 + index,
  code: `ORG-${index + 1}`,
  courseId: 924,
  title: `Origin: ${country}`,
  description: `What to tell guests about our coffee from ${region}.`,
  trainer: 'Tomás Rojas',
  contentIds: [1201 + index],
}));
