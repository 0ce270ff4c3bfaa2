import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** What the two directions of a column are called, the ascending one first. */
const DIRECTIONS = {
  text: ['sorted_a_to_z', 'sorted_z_to_a'],
  time: ['sorted_oldest_first', 'sorted_newest_first'],
  /** Times that the server counts back from now. */
  age: ['sorted_newest_first', 'sorted_oldest_first'],
  number: ['sorted_lowest_first', 'sorted_highest_first'],
} satisfies Record<string, TextKey[]>;

interface SortHeader {
  title: string;
  directions: TextKey[];
  order: 'ascending' | 'descending' | 'none';
  press: () => void;
}

const readHeader = (header: HTMLElement): SortHeader => ({
  title: header.textContent.trim(),
  directions:
    (DIRECTIONS as Partial<Record<string, TextKey[]>>)[header.dataset['values'] ?? ''] ?? DIRECTIONS.text,
  order: header.getAttribute('aria-sort') as SortHeader['order'],
  press: () => header.click(),
});

/**
 * On small screens the headers of a table are out of sight: this menu presses them. A header says with
 * `data-values="time"`, `"age"` or `"number"` what its column holds, if not texts.
 */
@Component({
  selector: 'trelva-sort-menu',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @if (current(); as current) {
      <button
        type="button"
        aria-haspopup="menu"
        [attr.aria-label]="('sort_by_label' | translate) + ' ' + current"
        (click)="open($event.currentTarget)"
      >
        {{ current }}
        <trelva-svg-icon icon="dropdown--small" />
      </button>
    }
  `,
  styles: `
    :host {
      flex: 1 1 88px;
      min-width: 0;
    }

    button {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 40px;
      padding: 0;
      border: 0;
      background: none;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
      text-align: start;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortMenuComponent {
  private readonly menus = inject(MenuService);
  private readonly translate = inject(TranslateService);

  /** Holds the table. */
  readonly card = input.required<HTMLElement>();

  private readonly headers = signal<readonly SortHeader[]>([]);
  private readonly sorted = computed(() => this.headers().find(({ order }) => order !== 'none'));
  protected readonly current = computed(() => {
    const header = this.sorted();
    return header && `${header.title}, ${this.nameOf(header, header.order)}`;
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const changes = new MutationObserver(() => this.read());
    afterNextRender(() => {
      this.read();
      const head = this.card().querySelector('thead');
      if (head) {
        changes.observe(head, {
          ...{ childList: true, characterData: true, subtree: true },
          attributeFilter: ['aria-sort'],
        });
      }
      // A page header without a title of its own has room for it.
      const header = this.card().previousElementSibling;
      if (header?.querySelector(':scope > .title-in-bar')) {
        header.prepend(host);
      }
    });
    inject(DestroyRef).onDestroy(() => {
      changes.disconnect();
      host.remove();
    });
  }

  protected open(button: EventTarget | null): void {
    const sorted = this.sorted();
    const columns = this.headers().map((header): MenuEntry => {
      const isChosen = header === sorted;
      return { text: header.title, isChosen, run: isChosen ? undefined : header.press };
    });
    const directions = (['ascending', 'descending'] as const).map((order): MenuEntry => {
      const name = sorted ? this.nameOf(sorted, order) : '';
      const isChosen = sorted?.order === order;
      return {
        text: name.charAt(0).toUpperCase() + name.slice(1),
        isChosen,
        startsGroup: order === 'ascending',
        run: isChosen ? undefined : sorted?.press,
      };
    });
    void this.menus.open(button, [...columns, ...directions]);
  }

  private nameOf({ directions }: SortHeader, order: SortHeader['order']): string {
    const [ascending = '', descending = ''] = directions;
    return this.translate.instant(order === 'ascending' ? ascending : descending) as string;
  }

  private read(): void {
    const headers = this.card().querySelectorAll<HTMLElement>(
      '.phone-rows .mat-sort-header:not(.mat-sort-header-disabled)',
    );
    this.headers.set([...headers].map(readHeader));
  }
}
