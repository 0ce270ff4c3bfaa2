import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  OnInit,
  afterRenderEffect,
  computed,
  contentChild,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChildren,
} from '@angular/core';
import { RowHeights, RowPlace } from './row-heights';
import { WindowedRowDirective } from './windowed-row.directive';

/**
 * How far beyond the window rows stand ready, in pixels. When it is less than `least`, they are made up
 * to `most` in one go: laying out and painting several cards costs little more than one.
 */
const READY = { least: 1000, most: 2000 };
const GUESSED_HEIGHT = 400;

interface Range {
  from: number;
  to: number;
}
const covers = (range: Range, other: Range) => range.from <= other.from && other.to <= range.to;

/** What the first picture of the list shows; the others follow when it is on the screen. */
const FIRST_ROWS: Range = { from: 0, to: 1 };

/**
 * A long list of cards of any height, of which only those near the window exist. A card that the reader
 * clicked or writes in stays, with all that is open or typed in it.
 *
 *     <trelva-windowed-list name="news">
 *       <ng-template rowKey="messageId" [trelvaWindowedRow]="posts()" let-post>…</ng-template>
 *     </trelva-windowed-list>
 */
@Component({
  selector: 'trelva-windowed-list',
  imports: [NgTemplateOutlet],
  template: `
    @for (row of content().rows; track row.key) {
      @if (row.gap) {
        <div [style.height.px]="row.gap"></div>
      }
      <article #card [attr.aria-posinset]="row.index + 1" [attr.aria-setsize]="keys().length">
        <ng-container [ngTemplateOutlet]="row.template" [ngTemplateOutletContext]="{ $implicit: row.item }" />
      </article>
    }
    <div [style.height.px]="content().gap"></div>
  `,
  styles: `
    :host {
      display: block;
    }

    article {
      display: flow-root;
    }
  `,
  host: {
    '[attr.role]': "keys().length ? 'feed' : null",
    '(click)': 'keep($event)',
    '(focusin)': 'focused.set(keyAt($event))',
    '(focusout)': 'focused.set(undefined)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WindowedListComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly memory = inject(RowHeights);
  private readonly destroyRef = inject(DestroyRef);

  /** Under which the heights of its rows are remembered. */
  readonly name = input.required<string>();

  private readonly row = contentChild.required(WindowedRowDirective);
  private readonly cards = viewChildren<ElementRef<HTMLElement>>('card');
  /** The rows on the page, by their element. */
  private keyOfCard = new Map<EventTarget, unknown>();
  private heights = new Map<unknown, number>();
  private nextUpdate = 0;

  protected readonly keys = computed(() => {
    const key = this.row().rowKey();
    return this.row()
      .items()
      .map((item): unknown => item[key]);
  });
  /** Follows its rows when others come or go above them. */
  private readonly range = linkedSignal<unknown[], Range>({
    source: this.keys,
    computation: (keys, previous) => {
      if (!previous?.source.length || !keys.length) {
        return FIRST_ROWS;
      }
      const { from, to } = previous.value;
      const first = previous.source.slice(from, to).find(key => keys.includes(key));
      const place = keys.indexOf(first);
      return place < 0 ? previous.value : { from: place, to: to + place - from };
    },
  });
  private readonly kept = signal<ReadonlySet<unknown>>(new Set());
  protected readonly focused = signal<unknown>(undefined);

  protected readonly content = computed(() => {
    const { from, to } = this.range();
    const [kept, focused, keys, template] = [this.kept(), this.focused(), this.keys(), this.row().template];
    let gap = 0;
    const rows = this.row()
      .items()
      .flatMap((item, index) => {
        const key = keys[index];
        if ((index < from || index >= to) && !kept.has(key) && key !== focused) {
          gap += this.heightOf(key);
          return [];
        }
        const row = { key, index, item, template, gap };
        gap = 0;
        return [row];
      });
    return { rows, gap };
  });

  constructor() {
    const update = () => this.updateRange();
    // Also tells when rows were added: then the space below is higher.
    const sizes = new ResizeObserver(entries => {
      this.heights = this.memory.of(this.name(), window.innerWidth);
      for (const { target, borderBoxSize } of entries) {
        if (this.keyOfCard.has(target) && target.isConnected) {
          this.heights.set(this.keyOfCard.get(target), borderBoxSize[0]?.blockSize ?? 0);
        }
      }
      const range = this.range();
      update();
      // All that is near is drawn and measured: from here on the browser keeps the place, if it is one that does.
      const isThere = range === this.range() && this.returnToPlace();
      if (isThere && CSS.supports('overflow-anchor', 'auto')) {
        this.memory.returnsTo = undefined;
      }
    });
    afterRenderEffect(() => {
      const rows = untracked(this.content).rows;
      this.keyOfCard = new Map(
        this.cards().map(({ nativeElement }, index) => [nativeElement, rows[index]?.key]),
      );
      sizes.disconnect();
      sizes.observe(this.host);
      this.keyOfCard.forEach((_, card) => sizes.observe(card as Element));
    });

    this.destroyRef.onDestroy(() => {
      sizes.disconnect();
      cancelAnimationFrame(this.nextUpdate);
      this.memory.findPlace = undefined;
    });
  }

  ngOnInit(): void {
    this.heights = this.memory.of(this.name(), window.innerWidth);
    this.memory.findPlace = () => this.findPlace();
    // Not before: a new page may scroll before its list has its rows.
    const update = () => this.updateRange();
    // Scroll events don't rise from the element that scrolls, but they can be heard on their way down.
    const onScroll = { capture: true, passive: true };
    window.addEventListener('scroll', update, onScroll);
    window.addEventListener('resize', update);
    this.destroyRef.onDestroy(() => {
      window.removeEventListener('scroll', update, onScroll);
      window.removeEventListener('resize', update);
    });
  }

  protected keep(event: Event): void {
    const key = this.keyAt(event);
    if (key !== undefined && !this.kept().has(key)) {
      this.kept.update(kept => new Set([...kept, key]));
    }
  }

  protected keyAt(event: Event): unknown {
    const card = event.composedPath().find(element => this.keyOfCard.has(element));
    return card && this.keyOfCard.get(card);
  }

  private updateRange(): void {
    this.returnToPlace();
    const top = -this.host.getBoundingClientRect().top;
    const bottom = top + window.innerHeight;
    const within = (margin: number) => this.rowsBetween(top - margin, bottom + margin);
    const range = this.range();
    const seen = within(0);
    if (!covers(range, seen)) {
      // What the reader looks at doesn't wait for the others.
      const ready = within(READY.most);
      const isNear = seen.from <= range.to && range.from <= seen.to;
      const kept = isNear ? range : seen;
      this.range.set({
        from: Math.max(ready.from, Math.min(kept.from, seen.from)),
        to: Math.min(ready.to, Math.max(kept.to, seen.to)),
      });
      cancelAnimationFrame(this.nextUpdate);
      this.nextUpdate = requestAnimationFrame(() => this.updateRange());
    } else if (!covers(range, within(READY.least))) {
      this.range.set(within(READY.most));
    }
  }

  /** By the first row that begins in the window, or the one that fills it. */
  private findPlace(): RowPlace | undefined {
    const top = -this.host.getBoundingClientRect().top;
    const { from, to } = this.rowsBetween(top, top + window.innerHeight);
    const row = Math.min(from + 1, to - 1);
    return row < 0 ? undefined : { key: this.keys()[row], top: this.topOf(row) };
  }

  /** Tells whether the row is there: at the end of the list it may have to wait for the next ones below it. */
  private returnToPlace(): boolean {
    const { returnsTo } = this.memory;
    const row = this.keys().indexOf(returnsTo?.key);
    if (!returnsTo || row < 0) {
      return false;
    }
    const { key, top, scrollBy } = returnsTo;
    // One that filled the window may be closed again: its end stays in view.
    const end = window.innerHeight / 2 - this.heightOf(key);
    const place = top < 0 ? Math.max(top, end) : top;
    scrollBy(this.topOf(row) - place);
    return Math.abs(this.topOf(row) - place) < 1;
  }

  /** How far below the top of the window a row begins. */
  private topOf(row: number): number {
    const above = this.keys().slice(0, row);
    return above.reduce<number>(
      (top, key) => top + this.heightOf(key),
      this.host.getBoundingClientRect().top,
    );
  }

  private rowsBetween(top: number, bottom: number): Range {
    let [from, to, position] = [0, 0, 0];
    this.keys().forEach((key, index) => {
      to = position < bottom ? index + 1 : to;
      position += this.heightOf(key);
      from = position < top ? index + 1 : from;
    });
    return { from, to };
  }

  private heightOf(key: unknown): number {
    return this.heights.get(key) ?? GUESSED_HEIGHT;
  }
}
