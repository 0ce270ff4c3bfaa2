import { Pipe, PipeTransform, inject } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import DOMPurify from 'dompurify';

/** What the rich-text editor writes as inline style; anything else could cover or move the page. */
const STYLES = ['color', 'background-color', 'text-decoration', 'text-decoration-line'];

const purifier = DOMPurify(window);
// Once for all texts: reading these rules takes longer than cleaning a post.
purifier.setConfig({
  USE_PROFILES: { html: true },
  ADD_ATTR: ['target'],
  // The client's own classes could cover the page just as a style could. An element with an id or a name
  // stands in for a global variable of that name. Nothing plays by itself.
  FORBID_ATTR: ['class', 'id', 'name', 'autoplay'],
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
});
purifier.addHook('afterSanitizeAttributes', element => {
  const style = (element as HTMLElement).style as CSSStyleDeclaration | undefined;
  if (element.hasAttribute('style') && style) {
    const kept = STYLES.map(name => [name, style.getPropertyValue(name)] as const).filter(
      ([, value]) => value && !/url\s*\(/i.test(value),
    );
    element.removeAttribute('style');
    kept.forEach(([name, value]) => style.setProperty(name, value));
  }
  // Whatever a text links to, the page around it stays.
  if (element.hasAttribute('href')) {
    element.setAttribute('target', '_blank');
    element.setAttribute('rel', 'noreferrer noopener');
  }
});

/** Rich text without anything that runs, reaches out or covers the page. */
export function cleanHtml(html: string | null | undefined): string {
  return purifier.sanitize(html ?? '');
}

@Pipe({ name: 'sanitizeHtml' })
export class SanitizeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cleanHtml(html));
  }
}
