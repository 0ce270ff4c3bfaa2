/** The contents that play in a frame. */
import { seedFile } from '../../../seed/files';

/**
 * `page` copies these rules into each document, so a page needs no stylesheet beside it. Pictures
 * of any shape are cropped to twice as wide as high, because `object-fit: cover` fills the box
 * that `aspect-ratio` sets.
 */
const STYLES = `
  main { max-width: 680px; margin: auto; padding: 16px 8px 48px; color: #1c242c; font: 17px/1.65 Georgia, serif; }
  h1, h2, th, summary, button, figcaption { font-family: system-ui, sans-serif; line-height: 1.3; }
  h2 { margin-top: 2em; font-size: 1.25em; }
  figure { margin: 1.5em 0; }
  img { display: block; width: 100%; aspect-ratio: 2; border-radius: 8px; object-fit: cover; }
  figcaption { margin-top: 8px; color: #57626d; font-size: 14px; }
  blockquote { margin: 1.5em 0; padding-left: 16px; border-left: 3px solid #2e5170; }
  table { width: 100%; border-collapse: collapse; }
  th, td { padding: 8px 8px 8px 0; border-bottom: 1px solid #dfe3e7; text-align: left; }
  details { padding: 12px 0; border-bottom: 1px solid #dfe3e7; }
  summary { cursor: pointer; }
  input { width: 5em; padding: 6px; font: inherit; }`;

/**
 * Both arguments go into the markup as they are, so an ampersand or angle bracket meant as text
 * has to arrive as an entity. The title serves twice, as the name of the document and as its
 * heading, so a body should start below the level of h1.
 */
export const page = (title: string, body: string) => `<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title><style>${STYLES}</style></head>
<body><main><h1>${title}</h1>${body}</main></body>
</html>`;

/**
 * The address is relative to the page, so the file must also be in the page's map under the same
 * `pictures/` path. `shows` and `file` stand inside double quotes and can't contain one.
 */
const picture = (file: string, shows: string, caption: string) =>
  `<figure><img src="pictures/${file}" alt="${shows}"><figcaption>${caption}</figcaption></figure>`;
/**
 * Each question is a native `details` element, which opens and closes without a script. The
 * questions appear in the order in which they are written.
 */
const questions = (answers: Record<string, string>) =>
  Object.entries(answers)
    .map(([question, answer]) => `<details><summary>${question}</summary><p>${answer}</p></details>`)
    .join('');

/**
 * The calls of `picture` run while the module loads, so that helper has to be defined above. Each
 * file named here also needs its entry in `articleFiles`, or the page shows a broken image.
 */
const ARTICLE = `
<p>Coffee begins as a fruit. Each cherry holds two seeds, and almost everything that a guest tastes in the cup is decided <em>before</em> those seeds reach our roastery.</p>
<p>Taste it before you trust it.</p>
${picture('forest.jpg', 'A forest on a hillside', 'Shade slows the ripening, and slow cherries grow sweet.')}
<h2>On the hillside</h2>
<p>Arabica grows best between 1,200 and 2,000 metres. Cool nights slow the plant down, so the seed grows <strong>dense and <em>rich in sugar</em></strong>. Robusta bears heat and pests better, and brings twice the caffeine.</p>
<p>A branch carries green, yellow and red cherries at the same time. Good farms therefore pick by hand and return to each tree up to five times. A skilled picker gathers some 70 kilos a day, which become about 11 kilos of roasted coffee.</p>
<blockquote><p>“A ripe cherry comes off by itself. If you have to pull, come back next week.” <cite>Marta Quispe, grower</cite></p></blockquote>
<h2>At the mill</h2>
<p>Within hours of the harvest the fruit begins to ferment. The mill has three ways of getting at the seed:</p>
<ul>
<li><strong>Washed.</strong> The pulp is removed at once and the rest rinsed off. The cup is <em>clean and bright</em>.</li>
<li><strong>Natural.</strong> The whole cherry dries in the sun for up to four weeks. The cup is <em>heavy and fruity</em>.</li>
<li><strong>Honey.</strong> The skin goes and some pulp stays. The cup is <em>round and sweet</em>.</li>
</ul>
<p>Whatever the way, the seed must dry to about 11 per cent moisture. Any wetter and it moulds on the ship; any drier and it tastes of straw.</p>
<p>Taste it before you trust it.</p>
${picture('harbour.jpg', 'The sea at sunrise', 'Green coffee travels for six weeks, in sacks of 60 kilos.')}
<h2>In the roastery</h2>
<p>Green coffee smells of peas. Heat first dries it, then browns its sugars, until the steam inside bursts the cells with a sound like popcorn: the <strong>first crack</strong>. What happens in the two minutes after the first crack decides the character of the roast.</p>
<table>
<tr><th>Roast</th><th>Ends at</th><th>Tastes of</th></tr>
<tr><td>Light</td><td>205 °C</td><td>Citrus, flowers, tea</td></tr>
<tr><td>Medium</td><td>215 °C</td><td>Caramel, nuts, red fruit</td></tr>
<tr><td>Dark</td><td>228 °C</td><td>Cocoa, smoke, spice</td></tr>
</table>
${picture('beans.jpg', 'Roasted beans', 'A bean loses a sixth of its weight in the roaster.')}
<h2>In your hopper</h2>
<p>Fresh beans give off gas for days, which makes a shot run unevenly. We let espresso rest for a week and use it within a month. Oxygen, heat and light make it stale, so fill the hopper for half a day and close the bag.</p>
<p>When a guest in the café asks why today’s coffee tastes of blueberries, you now know where to begin: with a cherry that dried in the sun.</p>`;

/**
 * Maps each path, as the page asks for it, to its bytes. The pictures are read once, when the
 * module loads. `as const` keeps each pair a tuple of path and data, which the constructor of Map
 * needs; without it the pair would be typed as a plain array.
 */
export const articleFiles = new Map([
  ['index.html', Buffer.from(page('From cherry to cup', ARTICLE))],
  ...['forest.jpg', 'harbour.jpg', 'beans.jpg'].map(
    name => [`pictures/${name}`, seedFile(name).file.data] as const,
  ),
]);

/**
 * Already a string of markup, not a record: `questions` turns the keys into summaries and the
 * values into the text beneath them.
 */
const RECOMMENDING = questions({
  'With milk or without?': 'With milk, offer the winter blend: its cocoa comes through.',
  'Fruity or chocolatey?': 'Fruity leads to the naturals, chocolatey to the medium roasts.',
  'Here or at home?': 'For home, ask how they brew before you grind.',
});
/**
 * A single document is enough here, as its body names no pictures and its styles are inline.
 */
export const xapiFiles = new Map([
  ['index.html', Buffer.from(page('Three questions for every guest', RECOMMENDING))],
]);

/**
 * Only the body of a page, without doctype, title or styles, unlike the maps above, which hold
 * finished documents. Whoever serves it puts it through `page` or a frame of its own.
 */
export const LTI_TOOL = questions({
  'What can I get you?': 'Qu’est-ce que je vous sers ?',
  'For here or to go?': 'Sur place ou à emporter ?',
  'Have a nice day!': 'Bonne journée !',
});

/**
 * Also just a body. The handler reaches the output through its id, which browsers offer as a
 * global name, so `verdict` has to match in both places. The right change is 20 − 13.40 = 6.60;
 * the field parses its text into a number, so 6.6 and 6.60 both count. An empty field yields NaN,
 * which equals nothing, and clears the verdict like a wrong answer does.
 */
export const EXTERNAL_TASK = `
<p><label>The bill is 13.40 and the guest gives you 20. The change is
<input type="number" step="0.05" oninput="verdict.value = this.valueAsNumber === 6.6 ? 'Right.' : ''"></label>
<output id="verdict"></output></p>`;
