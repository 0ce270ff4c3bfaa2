import {
  Directive,
  ElementRef,
  Injectable,
  Injector,
  OnDestroy,
  OnInit,
  afterNextRender,
  inject,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { RowKey, RowWindow, WindowedRow, keysBetween, rowWindow } from '../data/row-window';

/** How far beyond the screen rows stand ready, in pixels. */
const MARGIN = 600;
/** They are made when the list has stood still for so many milliseconds, or the reader begins to scroll. */
const REST = 200;

/**
 * Knows which rows of a long list have to be drawn. The component that provides it is the scrolling area,
 * hangs from its end and marks its rows with `trelvaScrolledRow`.
 */
@Injectable()
export class ScrollWindow implements OnDestroy {
  private readonly area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  private readonly keys = new Map<Element, RowKey>();
  private readonly heights = signal(new Map<RowKey, number>(), { equal: () => false });
  private readonly screenHeight = signal(innerHeight);
  private readonly distanceFromEnd = signal(0);
  private readonly fillsMargin = signal(false);
  /** The keyboard keeps its place, and a sound plays on. */
  private readonly focused = signal<RowKey | undefined>(undefined);
  private readonly played = signal<readonly (RowKey | undefined)[]>([]);
  /** The first and the last row of the selected text: all between them has to be there to be copied. */
  private readonly selected = signal<readonly (RowKey | undefined)[]>([], {
    equal: (one, other) => one[0] === other[0] && one[1] === other[1],
  });

  private readonly sizes = new ResizeObserver(entries => entries.forEach(entry => this.takeHeight(entry)));
  private restTimer?: ReturnType<typeof setTimeout>;
  private standsAtEnd = true;

  constructor() {
    this.sizes.observe(this.area);
    this.on('scroll', () => this.followReader());
    this.on('focusin', event => this.focused.set(this.keyAt(event)));
    this.on('play', event => this.played.update(keys => [...keys, this.keyAt(event)]));
    this.on('keydown', event => this.jumpByKey(event as KeyboardEvent));
    // Text fields report their caret too, with every key.
    this.on('selectionchange', ({ target }) => target === document && this.followSelection(), document);
  }

  ngOnDestroy(): void {
    this.sizes.disconnect();
    clearTimeout(this.restTimer);
  }

  /** What to draw of these rows now; for a `computed`. */
  over<Row extends WindowedRow>(rows: readonly Row[]): RowWindow<Row> {
    const heights = this.heights();
    const bottom = this.distanceFromEnd();
    const top = bottom + this.screenHeight();
    const fillsMargin = this.fillsMargin();
    const present = new Set(this.keys.values());
    const inUse = new Set([this.focused(), ...this.played(), ...keysBetween(rows, this.selected())]);
    return rowWindow(
      rows,
      ({ key, guessedHeight }) => heights.get(key) ?? guessedHeight,
      ({ key }, lower, upper) => {
        const offScreen = Math.max(lower - top, bottom - upper);
        const margin = fillsMargin || present.has(key) ? MARGIN : 0;
        return offScreen < margin || inUse.has(key);
      },
    );
  }

  // These three are called before the rows change, and scroll when the new ones are drawn.

  /** No more is made for that picture than can be seen in it. */
  showEnd(): void {
    this.distanceFromEnd.set(0);
    this.fillsMargin.set(false);
    clearTimeout(this.restTimer);
    this.restTimer = setTimeout(() => this.fillsMargin.set(true), REST);
    // Mostly it is there already. Asking the browser would cost a layout for every message that arrives.
    this.whenDrawn(() => this.standsAtEnd || (this.area.scrollTop = 0));
  }

  /** The list hangs from its end, so what is added above moves nothing. What is added below would. */
  keepPlace(): void {
    const distanceFromTop = this.area.scrollHeight + this.area.scrollTop;
    this.whenDrawn(() => (this.area.scrollTop = distanceFromTop - this.area.scrollHeight));
  }

  centre(id: string): void {
    this.whenDrawn(() => this.area.querySelector(`#${id}`)?.scrollIntoView({ block: 'center' }));
  }

  add(row: Element, key: RowKey): void {
    this.keys.set(row, key);
    this.sizes.observe(row, { box: 'border-box' });
  }

  remove(row: Element): void {
    this.keys.delete(row);
    this.sizes.unobserve(row);
  }

  private followReader(): void {
    const distance = -this.area.scrollTop;
    this.standsAtEnd = distance === 0;
    this.distanceFromEnd.set(distance);
    this.fillsMargin.update(fills => fills || distance > 0);
  }

  /** The browser would glide there, to a place that is no longer the end once the rows on the way are drawn. */
  private jumpByKey(event: KeyboardEvent): void {
    if (
      (event.key === 'Home' || event.key === 'End') &&
      !event.shiftKey &&
      !(event.target instanceof HTMLInputElement)
    ) {
      event.preventDefault();
      const jump = () => (this.area.scrollTop = event.key === 'Home' ? -this.area.scrollHeight : 0);
      jump();
      this.followReader();
      this.whenDrawn(jump);
    }
  }

  private whenDrawn(scroll: () => void): void {
    afterNextRender(scroll, { injector: this.injector });
  }

  private followSelection(): void {
    const selection = getSelection();
    const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
    const rows = [...this.keys]
      .filter(([row]) => range?.intersectsNode(row))
      .sort(([one], [other]) =>
        one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1,
      );
    this.selected.set([rows[0]?.[1], rows.at(-1)?.[1]]);
  }

  private takeHeight({ target, borderBoxSize }: ResizeObserverEntry): void {
    const height = borderBoxSize[0]?.blockSize;
    const key = this.keys.get(target);
    // A hidden page has no heights.
    if (!height) {
      return;
    }
    if (target === this.area) {
      this.screenHeight.set(height);
    } else if (key !== undefined && this.heights().get(key) !== height) {
      this.heights.update(heights => heights.set(key, height));
    }
  }

  private keyAt({ target }: Event): RowKey | undefined {
    return [...this.keys].find(([row]) => row.contains(target as Node))?.[1];
  }

  private on(type: string, handle: (event: Event) => void, source: Node = this.area): void {
    fromEvent(source, type, { capture: true }).pipe(takeUntilDestroyed()).subscribe(handle);
  }
}

/** A drawn row of a `ScrollWindow`, by its key. */
@Directive({ selector: '[trelvaScrolledRow]' })
export class ScrolledRowDirective implements OnInit, OnDestroy {
  private readonly window = inject(ScrollWindow);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly trelvaScrolledRow = input.required<RowKey>();

  ngOnInit(): void {
    this.window.add(this.element, this.trelvaScrolledRow());
  }

  ngOnDestroy(): void {
    this.window.remove(this.element);
  }
}
