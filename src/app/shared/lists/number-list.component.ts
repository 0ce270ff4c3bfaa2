/*
 * Draws the items as an ordered list and stamps the page's `#content` template once for each,
 * handing it the item as the implicit context. The number in the circle comes from the CSS counter
 * `entry`, which each `li` raises by one, so no index is bound.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, contentChild, input } from '@angular/core';

/**
 * A numbered list whose entries the page draws:
 * `<trelva-number-list [items]="steps"><ng-template #content let-step>…</ng-template></trelva-number-list>`
 */
@Component({
  selector: 'trelva-number-list',
  imports: [NgTemplateOutlet],
  template: `
    <ol>
      @for (item of items(); track $index) {
        <li>
          <ng-container [ngTemplateOutlet]="content()" [ngTemplateOutletContext]="{ $implicit: item }" />
        </li>
      }
    </ol>
  `,
  styles: `
    @use 'plain';

    ol {
      @include plain.list;
      counter-reset: entry;
    }

    li {
      position: relative;
      padding-inline-start: 40px;
      counter-increment: entry;

      &:not(:last-child) {
        margin-block-end: 32px;
      }

      &::before {
        content: counter(entry);
        position: absolute;
        inset-inline-start: 0;
        display: grid;
        place-items: center;
        width: 24px;
        height: 24px;
        border-radius: 50%;
        background: var(--mat-sys-primary);
        color: var(--mat-sys-on-primary);
        font: var(--mat-sys-label-medium);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NumberListComponent<Item> {
  /**
   * Null and undefined draw an empty list. Rows are tracked by position: when the first item is
   * removed, the first row stays and receives the second item.
   */
  readonly items = input<readonly Item[] | null>();
  /**
   * Required, so drawing an item throws when the page gives no `#content` template.
   */
  protected readonly content = contentChild.required<string, TemplateRef<{ $implicit: Item }>>('content', {
    read: TemplateRef,
  });
}
