import { Directive, ElementRef, booleanAttribute, effect, inject, input } from '@angular/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';

const CONTENTS = 'a, button, img, input, svg, trelva-svg-icon';
const isBlank = (cell: Element) => !cell.textContent.trim() && !cell.querySelector(CONTENTS);

/**
 * On phones each row of this table stands as a small text in place of its columns, so that nothing scrolls
 * sideways: its name, the facts that speak for themselves, and its other columns, each after its title.
 *
 *     <table trelvaPhoneRows>
 *       … <td class="row-name">{{ user.name }}</td>
 *         <td class="row-fact"><span class="tag">…</span></td>
 *         <td>{{ user.country }}</td>
 *
 * `_phone-rows.scss` has the layout. It needs the titles at the cells, where only their own table can put them.
 */
@Directive({ selector: '[trelvaPhoneRows]', host: { '[class.phone-rows]': '!keepsColumns()' } })
export class PhoneRowsDirective {
  /** For a table that is narrow enough as it is. */
  readonly keepsColumns = input(false, { transform: booleanAttribute });

  constructor() {
    const table = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const isLarge = isLargeScreen();
    effect(onCleanup => {
      if (!isLarge() && !this.keepsColumns()) {
        const changes = new MutationObserver(() => labelCells(table));
        changes.observe(table, { childList: true, characterData: true, subtree: true });
        onCleanup(() => changes.disconnect());
        labelCells(table);
      }
    });
  }
}

function labelCells(table: HTMLElement): void {
  const [head, ...rows] = table.querySelectorAll('tr, [role=row]');
  const titles = [...(head?.children ?? [])].map(title => title.textContent.trim());
  for (const row of rows) {
    [...row.children].forEach((cell, column) => {
      cell.setAttribute('data-title', titles[column] ?? '');
      cell.toggleAttribute('data-blank', isBlank(cell));
    });
  }
}
