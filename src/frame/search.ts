/*
 * Searches the content for a text on request, marks the hits and reports them to the client with
 * the text around them. Each new input replaces the former marks and makes the first hit active; a
 * later message moves to another hit by its number, counted from 1 in document order.
 */
import Mark from 'mark.js';
import type { MessageToFrame } from '@app/core/content-frame/frame-protocol';
import { addStyles, tellClient } from './frame-tools';

const ACTIVE = 'mark--active';
const STYLES = `
  mark { background: #fff8e1; scroll-margin-block: 48px; }
  mark.${ACTIVE} { background: #ffca18; }
`;
/** A mark in these would not show, or would break them. */
const UNMARKABLE = ['option, textarea, noscript, svg *, math *'];

/** Marks every occurrence of a text in the content, and moves among them. */
export class Search {
  private readonly marker: Mark;
  private hits: Element[] = [];
  private active?: Element;

  constructor(private readonly content: Document) {
    addStyles(content, STYLES);
    this.marker = new Mark(content.body);
  }

  handleMessage(message: MessageToFrame): void {
    if (message.key === 'MARLUNE_SEARCH_INPUT') {
      // The new marks wait until the old ones are gone, or the query for hits would count both.
      this.marker.unmark({ done: () => this.performMark(message.input) });
    } else if (message.key === 'MARLUNE_SEARCH_TOGGLE_OCCURRENCE') {
      // A number without a hit, such as 0, gives undefined here, and the active mark stays as it
      // is.
      this.activate(this.hits[message.search.currentNode - 1], 'start');
    }
  }

  private performMark(input: string): void {
    this.marker.mark(input, { separateWordSearch: false, exclude: UNMARKABLE });
    this.hits = [...this.content.querySelectorAll('mark[data-markjs]')];
    const term = `<span style="font-weight: 700;">${escapeText(input)}</span>`;
    // The client gets HTML, so the texts beside a hit are escaped. A neighbour that is an element
    // or absent has no node value and adds nothing.
    const matchesNode = this.hits.map(({ previousSibling, nextSibling }, place) => ({
      innerHTML: escapeText(previousSibling?.nodeValue) + term + escapeText(nextSibling?.nodeValue),
      idx: place + 1,
    }));
    const totalNode = this.hits.length;
    tellClient({
      key: 'MARLUNE_SEARCH_MARK_RESULTS',
      search: { currentNode: Math.min(totalNode, 1), totalNode, matchesNode },
    });
    // An only hit has no "next" that would lead to it.
    this.activate(this.hits[0], 'nearest');
  }

  private activate(hit: Element | undefined, block: ScrollLogicalPosition): void {
    if (hit) {
      this.active?.classList.remove(ACTIVE);
      this.active = hit;
      hit.classList.add(ACTIVE);
      hit.scrollIntoView({ behavior: 'instant', block });
    }
  }
}

function escapeText(text?: string | null): string {
  return (text ?? '').replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
}
