import {
  Directive,
  ElementRef,
  OnDestroy,
  OnInit,
  booleanAttribute,
  inject,
  input,
  signal,
} from '@angular/core';

/** How far beyond the scrolling area parts stand ready. */
const MARGIN = '600px';

/** A scrolling area whose parts are `trelvaNearScreen`. */
@Directive({ selector: '[trelvaNearScreenArea]' })
export class NearScreenAreaDirective implements OnDestroy {
  private readonly parts = new Map<Element, (entry: IntersectionObserverEntry) => void>();
  private readonly observer = new IntersectionObserver(
    entries => entries.forEach(entry => this.parts.get(entry.target)?.(entry)),
    { root: inject<ElementRef<HTMLElement>>(ElementRef).nativeElement, rootMargin: MARGIN },
  );

  ngOnDestroy(): void {
    this.observer.disconnect();
  }

  watch(part: Element, tell: (entry: IntersectionObserverEntry) => void): void {
    this.parts.set(part, tell);
    this.observer.observe(part);
  }

  forget(part: Element): void {
    this.parts.delete(part);
    this.observer.unobserve(part);
  }
}

/**
 * A part of a long list that has its content only near the screen, and elsewhere just that content's height:
 *
 *     <div #part="nearScreen" trelvaNearScreen [guessedHeight]="500"> @if (part.isDrawn()) {…} </div>
 */
@Directive({
  selector: '[trelvaNearScreen]',
  exportAs: 'nearScreen',
  host: {
    '[style.height.px]': 'isNear() ? null : (height ?? guessedHeight())',
    // What has to stay far away would else be painted anew whenever a new part moves it.
    '[style.content-visibility]': "isDrawn() && !isNear() ? 'auto' : null",
  },
})
export class NearScreenDirective implements OnInit, OnDestroy {
  private readonly area = inject(NearScreenAreaDirective);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** In pixels, until it has been drawn. */
  readonly guessedHeight = input.required<number>();
  /** It is drawn at once, without waiting to be found near. */
  readonly startsDrawn = input(false, { transform: booleanAttribute });

  readonly isDrawn = signal(false);
  protected readonly isNear = signal(false);
  protected height?: number;

  ngOnInit(): void {
    this.isNear.set(this.startsDrawn());
    this.isDrawn.set(this.startsDrawn());
    this.area.watch(this.element, ({ isIntersecting, boundingClientRect }) => {
      // A hidden page has no heights.
      this.height = boundingClientRect.height || this.height;
      this.isNear.set(isIntersecting);
      this.isDrawn.set(isIntersecting || this.isInUse());
    });
  }

  ngOnDestroy(): void {
    this.area.forget(this.element);
  }

  /** A sound plays on, the gallery finds its pictures on the page, and the keyboard keeps its place. */
  private isInUse(): boolean {
    return !!this.element.querySelector('audio, [data-gallery], :focus');
  }
}
