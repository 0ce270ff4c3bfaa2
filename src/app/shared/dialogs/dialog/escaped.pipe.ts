import { Pipe, PipeTransform } from '@angular/core';
import { escapeHtml } from '@app/core/util/escape-html';

/** Values for a text that is shown as HTML: what people wrote stays text in it. */
@Pipe({ name: 'escaped' })
export class EscapedPipe implements PipeTransform {
  transform(params: Record<string, unknown> = {}): Record<string, unknown> {
    return Object.fromEntries(
      Object.entries(params).map(([name, value]) => [
        name,
        typeof value === 'string' ? escapeHtml(value) : value,
      ]),
    );
  }
}
