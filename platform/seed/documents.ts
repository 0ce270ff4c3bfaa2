/*
 * Builds the attachments of the seeded companies in code, so that no binary files are needed for
 * them. The keys double as file names: `mimeOf` reads their ending, so it has to suit the function
 * that makes the data. Most entries are built while the module loads, and importers wait for the
 * awaited spreadsheets.
 */
import { docx, pdf } from '../files/documents';
import { chime } from '../files/sound';
import { xlsx } from '../files/spreadsheets';

/** The documents that people attached, by their file names. */
export const DOCUMENTS: Record<string, Buffer> = {
  'Winter blend recipe.pdf': pdf(
    'Winter blend',
    'Dose: 18 g',
    'Yield: 40 g in 28 seconds',
    'Water: 93 °C',
    'Notes: cocoa, orange peel, a long finish',
  ),
  'Rota December.xlsx': await xlsx([
    ['Day', 'Opens', 'Early', 'Late'],
    ['Monday', '7:00', 'Jonas Keller', 'Thea Moser'],
    ['Tuesday', '7:00', 'Jonas Keller', 'Leo Frei'],
    ['Wednesday', '7:00', 'Maja Graf', 'Thea Moser'],
  ]),
  'Shot timer.wav': chime(660, 880, 660, 880),
  // A minute of tones stands in for a voice. Made when first heard of, so that the server starts quickly.
  get 'narrator-high.wav'() {
    // 32 rounds of 4 tones are 128 tones of half a second, so 64 seconds; at 8000 bytes a second
    // that makes 512,044 bytes with the header. A getter runs anew at each read, and it is
    // `seedFile` that keeps the result. Listing the values of `DOCUMENTS` would run it too.
    return chime(...Array.from({ length: 32 }, () => [523, 659, 784, 659]).flat());
  },
  get 'narrator-low.wav'() {
    // The same length and pattern as the high voice, about an octave lower, so the two can be told
    // apart by ear.
    return chime(...Array.from({ length: 32 }, () => [262, 330, 392, 330]).flat());
  },
  'Allergen list.docx': docx(
    'Allergen list',
    'Oat milk: gluten',
    'Almond croissant: nuts, gluten, milk, egg',
  ),
  'Harbour & Pine terms of use.pdf': pdf(
    'Terms of use',
    'Be kind. Keep customer data out of posts and chats.',
    'What you post here stays within Harbour & Pine.',
  ),
  'Nutzungsbedingungen Bergblick.pdf': pdf(
    'Nutzungsbedingungen',
    'Keine Angaben zu Bewohnerinnen und Bewohnern in Beiträgen und Chats.',
    'Inhalte bleiben im Haus.',
  ),
  'Menüplan.pdf': pdf(
    'Menüplan',
    'Montag: Älplermagronen',
    'Dienstag: Gemüselasagne',
    'Mittwoch: Kalbsragout',
    'Donnerstag: Rösti',
    'Freitag: Zander',
  ),
  'Händehygiene.pdf': pdf(
    'Händehygiene in fünf Schritten',
    'Vor dem Kontakt. Nach dem Kontakt.',
    '30 Sekunden einreiben.',
  ),
  'Dienstplan Januar.xlsx': await xlsx([
    ['Tag', 'Früh', 'Spät', 'Nacht'],
    ['Montag', 'Lea Odermatt', 'Marija Horvat', 'Reto Gamma'],
    ['Dienstag', 'Marija Horvat', 'Lea Odermatt', 'Reto Gamma'],
  ]),
};
