/*
 * Holds the links that each company starts with. The order matters, as the ids and the order by
 * age follow from it. The first company opens with 14 links made from a list of towns.
 */
import { perCompany } from '../../core/company';

/**
 * The title may be '', and then the link is sorted by its address.
 */
type WeblinkSeed = [title: string, url: string, description?: string, picture?: string];

/**
 * Used for the town links as well: 'Zug' gives the title 'Opening hours Zug' and the path
 * /shops/zug.
 */
const INTRANET = 'https://intranet.harbourandpine.example';

/** The oldest first. */
const harbourpine: WeblinkSeed[] = [
  ...'Basel, Bern, Biel, Chur, Fribourg, Geneva, Lausanne, Lucerne, Lugano, Schaffhausen, Thun, Winterthur, Zug, Zurich'
    .split(', ')
    .map((town): WeblinkSeed => [`Opening hours ${town}`, `${INTRANET}/shops/${town.toLowerCase()}`]),
  ['', 'status.cardpay.example'],
  ['Pension fund', 'https://pension.example/members', 'Your certificate and what to do when you move.'],
  ['Report a broken machine', `${INTRANET}/repairs`, 'Ivo or a colleague calls back within two hours.'],
  ['Our farms', 'https://harbourandpine.example/origins', 'Who grows our coffee, and where.', 'forest.jpg'],
  ['Payslips', 'https://payroll.example/harbourpine', 'Ready on the 25th of each month.'],
  ['Order beans and cups', `${INTRANET}/orders`, 'Order by Tuesday noon for Thursday’s van.', 'beans.jpg'],
  ['Web shop', 'www.harbourandpine.example/shop', 'Staff get 30 % with their work address.', 'espresso.jpg'],
  ['Shift planner', 'https://shifts.example/harbourpine', 'See your shifts, swap them and ask for days off.'],
];

const bergblick: WeblinkSeed[] = [
  ['Menüplan', 'https://intranet.bergblick.example/menue', 'Was es diese Woche zu essen gibt.'],
  ['Dienstplan', 'https://dienstplan.example/bergblick', 'Dienste ansehen und Ferien eingeben.'],
];

/**
 * The constant names become the keys, so renaming one changes the key as well.
 */
export const weblinkSeeds = perCompany({ harbourpine, bergblick });
