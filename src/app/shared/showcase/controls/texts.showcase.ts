/*
 * Shows the rich text editor and the read-more text side by side in their various states. The same
 * samples feed both: one piece of HTML is the starting value of two editors and the content of a
 * read-more, while plain, Markdown and very long texts go to further read-more elements. Each
 * editor is bound to a form control of its own, so typing in one leaves the others as they are.
 * All data is fixed in the code, the picture included.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import { PICTURE } from '../samples';
import { StateComponent } from '../state.component';

/**
 * HTML that combines bold, italics, a bullet list, coloured text and a link that opens in a new
 * tab, so one sample covers several kinds of formatting. It is used three times: by the read-more
 * with isRichText and by the editors for written and disabled text.
 */
const RICH_TEXT = `<p>All shops open at <strong>7:00</strong> on weekdays through the <em>winter</em>.</p>
<ul><li><p>Check your rota before <span style="color: #b42318">Friday</span></p></li>
<li><p>Tell your shop lead, see <a href="https://harbourandpine.example" target="_blank">the plan</a></p></li></ul>`;

/**
 * Covers a heading, bold text, a paragraph broken over two lines, a table and a numbered list. The
 * lines have to start at the left edge, since the template literal keeps any indentation and
 * Markdown takes four leading spaces for a code block. The blank lines keep the paragraph, the
 * table and the list apart.
 */
const MARKDOWN = `## New opening hours
All shops open at **7:00**
through the winter.

| Shop | Opens |
|---|---|
| Harbour | 7:00 |
| Station | 6:30 |

1. Check your rota
2. Tell your shop lead`;

/**
 * The states without a value in the template, such as showError or isShowAll, are switched on by
 * the bare attribute. Two read-more elements get the same long text and the same height of 80, one
 * with the expand icon and one with disableReadMore, so that the two can be compared directly.
 */
@Component({
  selector: 'trelva-texts-showcase',
  imports: [ReadMoreComponent, RichTextEditorComponent, StateComponent],
  template: `
    <trelva-state name="editor">
      <trelva-rich-text-editor editorPlaceholder="Write your message here" [editorControl]="empty" />
      <trelva-rich-text-editor [editorControl]="written" />
      <trelva-rich-text-editor
        showError
        height="160px"
        [editorControl]="short"
        [showBulletList]="false"
        [showNumberList]="false"
      />
      <trelva-rich-text-editor height="160px" [editorControl]="disabled" />
    </trelva-state>
    <trelva-state name="text: plain, Markdown, rich">
      <trelva-read-more [content]="plain" />
      <trelva-read-more isMarkdown [content]="markdown" />
      <trelva-read-more isRichText [content]="rich" />
    </trelva-state>
    <trelva-state name="text: long, with a picture, with an icon, toggle off, all shown">
      <trelva-read-more [content]="long" />
      <trelva-read-more content="How the new grinder looks" [explanationMedia]="picture" />
      <trelva-read-more showExpandIcon [content]="long" [maxContainerHeight]="80" />
      <trelva-read-more disableReadMore [content]="long" [maxContainerHeight]="80" />
      <trelva-read-more isShowAll [content]="long" />
    </trelva-state>
  `,
  styles: `
    trelva-rich-text-editor,
    trelva-read-more {
      flex: 1 1 420px;
      min-width: 0;
      height: auto;
      align-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TextsShowcase {
  /**
   * The constants are repeated as fields because a template can reach only members of its
   * component, not the constants of the module.
   */
  protected readonly rich = RICH_TEXT;
  protected readonly markdown = MARKDOWN;
  /**
   * Plain text with the cases that are easily handled wrongly: an e-mail address, a web address
   * without a protocol, a line break and markup that should be readable as typed. It is passed
   * without isMarkdown or isRichText.
   */
  protected readonly plain =
    'Write to ann@example.com or look at www.example.com.\nMarkup <b>shows</b> as text.';
  /**
   * A sentence pair of 72 characters repeated 30 times, which makes 2160 characters in a single
   * paragraph, plenty to exceed the height of 80 set on two of the elements.
   */
  protected readonly long = 'Cocoa, orange peel and a long finish. Taste it before your first shift. '.repeat(
    30,
  );
  /**
   * The url is a data URL that holds the drawing itself, so the picture needs no request. The mime
   * type has to agree with the type named at the start of that URL.
   */
  protected readonly picture = { mediaUUID: '1', mime: 'image/svg+xml', url: PICTURE };

  /**
   * An editor without content, which leaves room for the placeholder to appear.
   */
  protected readonly empty = new FormControl('');
  /**
   * Starts with the shared sample. The control holds its own value from then on, so editing here
   * changes neither the read-more with the same text nor the disabled editor.
   */
  protected readonly written = new FormControl(RICH_TEXT);
  /**
   * Belongs to the editor that is 160px high, shows its error state and has both list buttons
   * turned off. No validator is attached, so the error state comes from the showError attribute
   * and not from this control.
   */
  protected readonly short = new FormControl('');
  /**
   * The object is Angular's form for a value together with its disabled state. It is recognised as
   * such only when it has exactly the keys value and disabled; with another key, the whole object
   * would become the value.
   */
  protected readonly disabled = new FormControl({ value: RICH_TEXT, disabled: true });
}
