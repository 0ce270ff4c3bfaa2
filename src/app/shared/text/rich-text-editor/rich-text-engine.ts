import { Editor } from '@tiptap/core';
import { Link } from '@tiptap/extension-link';
import { BackgroundColor, Color, TextStyle } from '@tiptap/extension-text-style';
import { Underline } from '@tiptap/extension-underline';
import { Placeholder } from '@tiptap/extensions';
import { StarterKit } from '@tiptap/starter-kit';

export type { Editor } from '@tiptap/core';

interface EngineOptions {
  element: HTMLElement;
  content: string;
  placeholder: string;
  label: string;
  isEditable: boolean;
  /** After every change of text, selection or format. */
  onTransaction: () => void;
  onInput: (html: string) => void;
  onBlur: () => void;
}

/** Stored as a style, because the content knows no element for it. */
const StyledUnderline = Underline.extend({
  renderHTML: () => ['span', { style: 'text-decoration: underline' }, 0],
});

/** Other styles leave no empty frame around their text. */
const ColouredText = TextStyle.extend({
  parseHTML: () => [
    {
      tag: 'span',
      consuming: false,
      getAttrs: ({ style }: HTMLElement) => (style.color || style.backgroundColor ? {} : false),
    },
  ],
});

/** Links open in a new tab unless the writer chose otherwise; only then a target is stored. */
const NewTabLink = Link.extend({
  addAttributes: () => ({
    href: { default: null },
    target: {
      default: '_blank',
      parseHTML: (element: HTMLElement) => (element.getAttribute('target') === '_blank' ? '_blank' : '_self'),
      renderHTML: ({ target }: { target: string }) => (target === '_blank' ? { target } : {}),
    },
  }),
});

/** What stands in lines of its own. */
const BLOCKS = 'blockquote, div, h1, h2, h3, h4, h5, h6, table';

/**
 * The cells of a spreadsheet would run into one word. With each row in a table of its own, each is a line. Tables that
 * hold paragraphs or lists have lines already.
 */
function rowsToLines(html: string): string {
  const page = new DOMParser().parseFromString(html, 'text/html');
  const sheets = [...page.querySelectorAll('table')].filter(table => !table.querySelector('li, p'));
  for (const sheet of sheets) {
    // Other editors note there how deep in the table their rows lie. Nothing would be found there any more.
    sheet.removeAttribute('data-pm-slice');
    const lines = [...sheet.rows].map(row => {
      const line = sheet.cloneNode() as Element;
      const part = line.appendChild((row.parentElement ?? sheet).cloneNode());
      const filled = [...row.cells].filter(cell => cell.textContent.trim());
      row.replaceChildren(...filled.flatMap(cell => [cell, cell.querySelector(BLOCKS) ? '' : ' ']));
      part.appendChild(row);
      return line;
    });
    sheet.after(...lines);
    sheet.replaceChildren(sheet.caption ?? '');
  }
  return sheets.length ? page.documentElement.innerHTML : html;
}

/**
 * The editor itself. Its schema is the list of what may stand in a text: paragraphs, line breaks, bold,
 * italic, underlined and struck-through text, colours, lists and links. All else falls away, whether it
 * was loaded, pasted or typed.
 */
export function createEngine(options: EngineOptions): Editor {
  return new Editor({
    element: options.element,
    content: options.content,
    editable: options.isEditable,
    extensions: [
      StarterKit.configure({
        blockquote: false,
        code: false,
        codeBlock: false,
        heading: false,
        horizontalRule: false,
        trailingNode: false,
        underline: false,
        link: false,
      }),
      StyledUnderline,
      NewTabLink.configure({
        defaultProtocol: 'https',
        openOnClick: false,
        HTMLAttributes: { target: null, rel: null },
      }),
      ColouredText,
      Color,
      BackgroundColor,
      Placeholder.configure({ placeholder: options.placeholder }),
    ],
    editorProps: {
      attributes: { role: 'textbox', 'aria-multiline': 'true', 'aria-label': options.label },
      transformPastedHTML: rowsToLines,
    },
    onTransaction: options.onTransaction,
    onUpdate: ({ editor }) => options.onInput(editor.isEmpty ? '' : editor.getHTML()),
    onBlur: options.onBlur,
  });
}
