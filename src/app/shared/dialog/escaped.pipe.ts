import { Pipe, PipeTransform } from '@angular/core';

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** Values for a text that is shown as HTML: what people wrote stays text in it. */
@Pipe({ name: 'escaped' })
export class EscapedPipe implements PipeTransform {
  transform(params: Record<string, unknown> = {}): Record<string, unknown> {
    return Object.fromEntries(
      Object.entries(params).map(([name, value]) => [
        name,
        typeof value === 'string' ? value.replace(/[&<>"']/g, character => ENTITIES[character] ?? '') : value,
      ]),
    );
  }
}
