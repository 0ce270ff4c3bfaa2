/*
 * Checks that a stored annotation is found again in the content and drawn on the right text, that
 * its spans come off again, and that a selection names the annotations it overlaps. Test content
 * is short HTML in which square brackets hold the selection and braces stand for drawn spans. A
 * record is described on one layer and drawn on a fresh one, so only the record links the two.
 */
import { describeRange, findPassage } from './anchor';
import { LayerText } from './layer-text';
import { deleteAnnotation, doHighlight, overlappedBy, spansOf } from './spans';

/** A layer whose selection reaches from "[" to "]". */
function layerOf(html: string) {
  const layer = Object.assign(document.createElement('div'), { innerHTML: html });
  // The tests' browser renders nothing.
  layer
    .querySelectorAll('*')
    .forEach(one => Object.defineProperty(one, 'innerText', { get: () => one.textContent }));
  // "[" is deleted before "]" is looked for, so the end offset no longer counts it: in "a [b]" the
  // range runs from 2 to 3. Without signs both ends fall on the layer at 0, an empty range.
  const [start, end] = ['[', ']'].map(sign => {
    const node = new LayerText(layer).nodes.find(({ data }) => data.includes(sign));
    const offset = node?.data.indexOf(sign) ?? 0;
    node?.deleteData(offset, 1);
    return [node ?? layer, offset] as const;
  });
  const range = document.createRange();
  range.setStart(...start!);
  range.setEnd(...end!);
  return { layer, range };
}

/**
 * A change set to undefined drops out of the JSON, so the position lacks that field altogether. A
 * quote stands in for the range's own text.
 */
function recordOf(html: string, { quote, ...changes }: Record<string, unknown> & { quote?: string } = {}) {
  const { layer, range } = layerOf(html);
  const selectedText = quote ?? range.toString();
  const position = JSON.stringify({ ...describeRange(range, layer, selectedText), ...changes });
  return { id: 7, learningContentId: 9, selectedText, position };
}

/** The content with the record drawn on it, each span as braces. */
function drawn(record: ReturnType<typeof recordOf>, html: string): string {
  const { layer } = layerOf(html);
  const text = new LayerText(layer);
  const passage = findPassage(record, text);
  doHighlight(passage ? text.cut(passage) : [], record);
  return layer.innerHTML.replace(/<span[^>]*>/g, '{').replaceAll('</span>', '}');
}

const OLDER = { textOffset: undefined };
const span = (id: number, kind: string, text: string) =>
  `<span data-annotation-id="${id}" data-annotation-${kind}="true">${text}</span>`;

it.each([
  ['the second of equal paragraphs', '<p>a b</p><p>a [b]</p>', {}, '<p>a b</p><p>a {b}</p>'],
  ['the first of them for an older position', '<p>a b</p><p>a [b]</p>', OLDER, '<p>a {b}</p><p>a b</p>'],
  [
    'a repeated word beside a mark that is gone',
    `<p>${span(1, 'highlighted', 'go')} go [go]</p>`,
    {},
    '<p>go go {go}</p>',
  ],
  [
    'the same for an older position, by its words',
    `<p>${span(1, 'highlighted', 'so')} we [go] on</p>`,
    OLDER,
    '<p>so we {go} on</p>',
  ],
  [
    'each text across nested markup',
    '<p>a [b <i>c <b>d</b></i></p> <p>e] f</p>',
    OLDER,
    '<p>a {b }<i>{c }<b>{d}</b></i></p> <p>{e} f</p>',
  ],
  [
    'a passage whose hidden texts are not in its quote',
    '<p>b a [b</p><script>x</script><p>c] c</p>',
    { quote: 'b\n\nc' },
    '<p>b a {b}</p><script>x</script><p>{c} c</p>',
  ],
  ['what follows the very end of a node', '<p>a[<i>b]</i></p>', {}, '<p>a<i>{b}</i></p>'],
  [
    'nothing in a button',
    '<p>[a<button><b>b</b></button>c]</p>',
    {},
    '<p>{a}<button><b>b</b></button>{c}</p>',
  ],
  [
    'a passage that has moved, among its equals',
    '<p>a b</p><p>longer</p><p>a [b]</p>',
    {},
    '<p>new</p><p>a b</p><p>longer</p><p>a {b}</p>',
  ],
  ['nothing for a passage that is gone', '<p>a [b]</p>', {}, '<p>c d</p>'],
  ['nothing for a broken position', '<p>a [b]</p>', { endContainer: undefined }, '<p>a b</p>'],
])('draws %s', (_, selected, changes, expected) => {
  // The expected content without its braces is what gets drawn on, so it may differ from the
  // selected one.
  expect(drawn(recordOf(selected, changes), expected.replace(/[{}]/g, ''))).toBe(expected);
});

it('draws many marks with one reading of the text, and leaves whole nodes behind', () => {
  const { layer } = layerOf('<p>one two three</p>');
  const text = new LayerText(layer);
  const record = recordOf('<p>[one]</p>');
  // This cut leaves "one ", "two" and " three", beginning at 0, 4 and 7. The next one ends at 13,
  // the end of the last node, and takes all three without a split.
  doHighlight(text.cut({ start: 4, end: 7 }), { ...record, id: 1 });
  doHighlight(text.cut({ start: 0, end: 13 }), { ...record, id: 2, comment: 'Hm' });
  expect(spansOf(layer, 2).map(one => [one.textContent, one.className])).toEqual([
    ['one ', 'annotation annotation__commented annotation--first'],
    ['two', 'annotation annotation__commented'],
    [' three', 'annotation annotation__commented'],
  ]);
  // The spans are gathered before the first one goes. Removing the outer span around "two" keeps
  // the inner one, which is removed in its turn.
  [1, 2].flatMap(id => spansOf(layer, id)).forEach(deleteAnnotation);
  expect(new LayerText(layer).nodes.map(({ data }) => data)).toEqual(['one two three']);
});

// Touching is not enough: a range that starts after a note's last character meets its span but
// shares no text.
it.each([
  ['inside a highlight', span(1, 'highlighted', 'a [b] c'), [{ id: '1', highlighted: 'true' }]],
  [
    'over two spans of a note',
    `[${span(2, 'commented', 'a')}<i>${span(2, 'commented', 'b] c')}</i>`,
    [{ id: '2', highlighted: null }],
  ],
  ['from the very end of a note', `${span(2, 'commented', 'a[')} b]`, []],
])('a selection %s names what it overlaps', (_, html, overlapped) => {
  const { layer, range } = layerOf(`<p>${html}</p>`);
  expect(overlappedBy(range, layer)).toEqual(overlapped);
});
