import { Pipe, PipeTransform, inject } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { Marked } from 'marked';
import { cleanHtml } from './sanitize-html.pipe';

/** Line breaks stay where the writer made them. */
const markdown = new Marked({ gfm: true, breaks: true });

export function renderMarkdown(text: string | null | undefined): string {
  return cleanHtml(markdown.parse(text ?? '', { async: false }));
}

/** Markdown as HTML that is safe to show. */
@Pipe({ name: 'markdown' })
export class MarkdownPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(text: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(renderMarkdown(text));
  }
}

/** What Markdown says, without its marks: for a line or two that have no room for more. */
@Pipe({ name: 'markdownText' })
export class MarkdownTextPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    const html = renderMarkdown(text).replaceAll('<br>', ' ');
    return new DOMParser().parseFromString(html, 'text/html').body.textContent.trim();
  }
}
