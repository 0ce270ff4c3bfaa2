import { DestroyRef, computed, inject, signal } from '@angular/core';
import { select } from 'd3-selection';
import { ZoomTransform, zoom, zoomIdentity } from 'd3-zoom';
import { Area } from './tree-layout';

const SMALLEST = 1 / 4;
const LARGEST = 4;
const STEP_MS = 500;
/** How far below the upper edge the root stands at first. */
const ROOT_TOP = 30;
/** What is drawn reaches this far beyond what is seen, and changes only in such steps. */
const TILE = 280;
/** A node that is nearer to the edge than this counts as out of view. */
const MARGIN = 70;

interface Point {
  x: number;
  y: number;
}

const easeInOut = (share: number) => (1 - Math.cos(Math.PI * share)) / 2;

/** What part of the tree an element shows: moved by dragging, wheel and fingers, and on request. */
export class TreeView {
  private readonly behaviour = zoom<HTMLElement, unknown>().scaleExtent([SMALLEST, LARGEST]);
  private readonly size = signal({ width: 0, height: 0 });
  private readonly transform = signal(zoomIdentity);
  private moving?: { frame: number; target: ZoomTransform };

  /** From places in the tree to places in the element. */
  readonly placement = computed(() => this.place(this.transform()));
  readonly drawnArea = computed(
    (): Area => {
      const { width, height } = this.size();
      const [left, top] = this.placement().invert([0, 0]);
      const [right, bottom] = this.placement().invert([width, height]);
      const before = (value: number) => (Math.floor(value / TILE) - 1) * TILE;
      const behind = (value: number) => (Math.ceil(value / TILE) + 1) * TILE;
      return { left: before(left), top: before(top), right: behind(right), bottom: behind(bottom) };
    },
    { equal: (a, b) => a.left === b.left && a.top === b.top && a.right === b.right && a.bottom === b.bottom },
  );
  private element?: HTMLElement;
  private readonly observer = new ResizeObserver(() => this.measure());

  constructor(onGesture: () => void) {
    this.behaviour.on(
      'zoom',
      ({ transform, sourceEvent }: { transform: ZoomTransform; sourceEvent: unknown }) => {
        if (sourceEvent) {
          this.stop();
          onGesture();
        }
        this.transform.set(transform);
      },
    );
    inject(DestroyRef).onDestroy(() => {
      this.stop();
      this.observer.disconnect();
    });
  }

  attach(element: HTMLElement): void {
    this.element = element;
    select(element).call(this.behaviour);
    this.measure();
    this.observer.observe(element);
  }

  /** Zooms about the middle. Steps in quick succession add up. */
  scaleBy(factor: number): void {
    const from = this.moving?.target ?? this.transform();
    const { width, height } = this.size();
    const [x, y] = from.invert([width / 2, height / 2]);
    const k = Math.min(Math.max(from.k * factor, SMALLEST), LARGEST);
    this.moveTo(new ZoomTransform(k, width / 2 - x * k, height / 2 - y * k), STEP_MS);
  }

  reset(): void {
    this.moveTo(zoomIdentity, STEP_MS);
  }

  centre({ x, y }: Point, duration: number, k = (this.moving?.target ?? this.transform()).k): void {
    const { width, height } = this.size();
    const [left, top] = this.place(zoomIdentity.scale(k)).apply([x, y]);
    this.moveTo(new ZoomTransform(k, width / 2 - left, height / 2 - top), duration);
  }

  /** Moves only when the place is out of view. */
  reveal(point: Point): void {
    const { width, height } = this.size();
    const [x, y] = this.place(this.moving?.target ?? this.transform()).apply([point.x, point.y]);
    if (x < MARGIN || x > width - MARGIN || y < 0 || y > height - MARGIN / 2) {
      this.centre(point, STEP_MS);
    }
  }

  /** Skips the rest of a move. */
  arrive(): void {
    const target = this.moving?.target;
    if (target) {
      this.stop();
      this.show(target);
    }
  }

  private place(transform: ZoomTransform): ZoomTransform {
    return transform.translate(Math.round(this.size().width / 2), ROOT_TOP);
  }

  private measure(): void {
    const { clientWidth: width = 0, clientHeight: height = 0 } = this.element ?? {};
    this.size.set({ width, height });
  }

  private moveTo(target: ZoomTransform, duration: number): void {
    this.stop();
    const from = this.transform();
    const start = performance.now();
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    const step = () => {
      const share = isStill ? 1 : Math.min((performance.now() - start) / duration, 1);
      const between = (field: 'k' | 'x' | 'y') =>
        target[field] + (from[field] - target[field]) * (1 - easeInOut(share));
      this.moving = share < 1 ? { frame: requestAnimationFrame(step), target } : undefined;
      this.show(new ZoomTransform(between('k'), between('x'), between('y')));
    };
    step();
  }

  /** Through the behaviour, so that a gesture goes on from here. */
  private show(transform: ZoomTransform): void {
    if (this.element) {
      select(this.element).call(this.behaviour.transform, transform);
    }
  }

  private stop(): void {
    cancelAnimationFrame(this.moving?.frame ?? 0);
    this.moving = undefined;
  }
}
