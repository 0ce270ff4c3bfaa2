import { Pipe, PipeTransform } from '@angular/core';
import { escapeHtml } from '@app/core/util/escape-html';
import { tokenize } from 'linkifyjs';

export interface LinkOptions {
  target?: string;
  rel?: string;
  defaultProtocol?: string;
}

const DEFAULTS = { target: '_blank', rel: 'noreferrer noopener', defaultProtocol: 'https' };
const LINKABLE = /^(https?:\/\/|mailto:)/i;
/** Every address has one of these in it; most texts have none, and are spared the search. */
const MAY_HOLD_LINK = /[.:@]\S|localhost/i;

/** Plain text as HTML, with its web and e-mail addresses as links. */
export function linkify(text: string | null | undefined, options: LinkOptions = {}): string {
  if (!text || !MAY_HOLD_LINK.test(text)) {
    return escapeHtml(text ?? '');
  }
  const { target, rel, defaultProtocol } = { ...DEFAULTS, ...options };
  // Links are found in the text as it was typed, and every piece is escaped on its own.
  return tokenize(text)
    .map(token => {
      const shown = escapeHtml(token.toString());
      const href = token.isLink ? token.toHref(defaultProtocol) : '';
      return LINKABLE.test(href)
        ? `<a href="${escapeHtml(href)}" target="${escapeHtml(target)}" rel="${escapeHtml(rel)}">${shown}</a>`
        : shown;
    })
    .join('');
}

@Pipe({ name: 'linkify' })
export class LinkifyPipe implements PipeTransform {
  transform(text: string | null | undefined, options?: LinkOptions): string {
    return linkify(text, options);
  }
}
