import { Directive, TemplateRef, inject, input } from '@angular/core';

/**
 * The items of a windowed list and the template of one:
 * `<ng-template rowKey="messageId" [trelvaWindowedRow]="posts()" let-post>…</ng-template>`.
 */
@Directive({ selector: 'ng-template[trelvaWindowedRow]' })
export class WindowedRowDirective<Item extends object> {
  readonly items = input.required<readonly Item[]>({ alias: 'trelvaWindowedRow' });
  /** The field that tells two items apart. */
  readonly rowKey = input.required<keyof Item>();

  readonly template = inject<TemplateRef<{ $implicit: Item }>>(TemplateRef);

  static ngTemplateContextGuard<Item extends object>(
    _row: WindowedRowDirective<Item>,
    _context: unknown,
  ): _context is { $implicit: Item } {
    return true;
  }
}
