/*
 * Pins down what the engine makes of HTML that is loaded, cleared or pasted. Each test builds a
 * real editor through edit() on an element outside the page. It then compares the HTML that the
 * editor gives back, or what it reported through onInput, with the expected text.
 */
import { createEngine } from './rich-text-engine';

/**
 * `typed` gathers each HTML text that onInput receives, in order, so a test can see what a form
 * would be given.
 */
function edit(content: string) {
  const typed: string[] = [];
  const editor = createEngine({
    element: document.createElement('div'),
    content,
    placeholder: '',
    label: 'Text',
    isEditable: true,
    onTransaction: () => undefined,
    onInput: html => typed.push(html),
    onBlur: () => undefined,
  });
  return { editor, typed };
}

// Each row holds the end of the test's name, the HTML loaded and the HTML expected back. Where an
// element isn't in the schema its text can remain: the heading "a" comes back as a paragraph.
it.each([
  ['bold and italic', '<p><b>a</b><i>b</i><s>c</s></p>', '<p><strong>a</strong><em>b</em><s>c</s></p>'],
  [
    'headings, tables and pictures',
    '<h1>a</h1><table><tr><td>b</td></tr></table><img src="x">',
    '<p>a</p><p>b</p>',
  ],
  ['scripts', '<p onclick="x()">a<script>alert(1)</script></p>', '<p>a</p>'],
  [
    'colours, and no other styles',
    '<p><span style="color: rgb(1, 2, 3); position: fixed">a</span></p>',
    '<p><span style="color: rgb(1, 2, 3);">a</span></p>',
  ],
  [
    'underlined text as a style',
    '<p><u>a</u></p>',
    '<p><span style="text-decoration: underline;">a</span></p>',
  ],
  [
    'its own underlined text',
    '<p><span style="text-decoration: underline;">a</span></p>',
    '<p><span style="text-decoration: underline;">a</span></p>',
  ],
  [
    'the tab that a link opens in',
    '<p><a href="https://a.example">a</a><a href="https://b.example" target="_blank">b</a></p>',
    '<p><a href="https://a.example">a</a><a target="_blank" href="https://b.example">b</a></p>',
  ],
  ['script links as text', '<p><a href="javascript:alert(1)">a</a></p>', '<p>a</p>'],
  ['lists', '<ul><li>a</li></ul><ol><li>b</li></ol>', '<ul><li><p>a</p></li></ul><ol><li><p>b</p></li></ol>'],
])('keeps %s', (_, given, expected) => {
  expect(edit(given).editor.getHTML()).toBe(expected);
});

it('gives an emptied text as nothing, so that a required field notices', () => {
  const { editor, typed } = edit('<p>a</p>');
  // The argument asks for an update event. The editor still holds an empty paragraph afterwards,
  // yet '' must be reported, since "<p></p>" would pass as a filled field.
  editor.commands.clearContent(true);
  expect(typed).toEqual(['']);
});

// In the first case the cell with only a non-breaking space is dropped, so its row becomes "Latte
// 4.50" with one space, and the row with only a line break gives no line at all.
it.each([
  [
    'the rows of a spreadsheet as lines',
    `Prices<table> <caption>From Monday on</caption> <col>
      <tr> <td><div>Without milk</div></td> <td></td> </tr>
      <tr> <td data-formula="=IF(A1>2,1)">Latte</td> <td>&nbsp;</td> <td style="font-weight: bold">4.50</td> </tr>
      <tr> <td><br></td> </tr>
      <tr> <td>Mocha</td> <td>5.20</td> </tr>
    </table>`,
    '<p>Prices</p><p>From Monday on</p><p>Without milk</p><p>Latte <strong>4.50</strong></p><p>Mocha 5.20</p>',
  ],
  [
    'the rows of another editor as lines',
    '<table data-pm-slice="1 1 -2 []"><tr><td>Latte</td><td>4.50</td></tr><tr><td>Mocha</td></tr></table>',
    '<p>Latte 4.50</p><p>Mocha</p>',
  ],
  [
    'the paragraphs and lists of a table as they are',
    '<table><tr><td><p>a</p></td><td><p>b</p></td></tr><tr><td><ul><li>c</li></ul></td></tr></table>',
    '<p>a</p><p>b</p><ul><li><p>c</p></li></ul>',
  ],
])('pastes %s', (_, pasted, expected) => {
  const { editor } = edit('');
  // Takes the way of a real paste, through transformPastedHTML, which setting the content would
  // leave out.
  editor.view.pasteHTML(pasted, new Event('paste') as ClipboardEvent);
  expect(editor.getHTML()).toBe(expected);
});
