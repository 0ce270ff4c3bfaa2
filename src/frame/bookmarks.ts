/*
 * Keeps a marker for each added bookmark and places it at the height of its passage. Adding
 * measures the new ones, sorts them among the others, positions them and puts them into the body;
 * after a change of size the passages are looked up again and the markers moved. Heights count
 * from the top of the body, which the absolute positions refer to.
 */
import type { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { findPassage } from './anchor';
import { LayerText, Passage } from './layer-text';

export const MARKER = '[data-bookmark-id]';
/** By this much a marker is wider than the space that the body leaves for it. */
const OVERHANG = 8;

interface Marker {
  record: LearningContentAnnotationDTO;
  element: HTMLElement;
  top: number;
}

/** The markers in the left margin, from the top down. */
export class Bookmarks {
  private markers: Marker[] = [];

  constructor(private readonly body: HTMLElement) {}

  get ids(): number[] {
    return this.markers.map(({ record }) => record.id);
  }

  elementOf(id: number): HTMLElement | undefined {
    return this.markers.find(({ record }) => record.id === id)?.element;
  }

  /** All are measured before the first is placed, so that the page is laid out once. */
  add(bookmarks: { record: LearningContentAnnotationDTO; passage: Passage }[], layer: LayerText): void {
    const added = bookmarks.map(({ record, passage }) => ({
      record,
      element: this.createMarker(record),
      top: this.topOf(passage, layer),
    }));
    this.markers = [...this.markers, ...added].sort((a, b) => a.top - b.top);
    this.place();
    // Appending moves the markers that are already there, so the tab order follows the height as
    // well.
    this.body.append(...this.markers.map(({ element }) => element));
  }

  remove(id: number): void {
    this.elementOf(id)?.remove();
    this.markers = this.markers.filter(({ record }) => record.id !== id);
  }

  updateBookmarksPosition(layer: LayerText): void {
    for (const marker of this.markers) {
      const passage = findPassage(marker.record, layer);
      // A passage that is not found leaves its marker at the last known height.
      marker.top = passage ? this.topOf(passage, layer) : marker.top;
    }
    this.place();
  }

  private topOf(passage: Passage, layer: LayerText): number {
    return layer.topOf(passage) - this.body.getBoundingClientRect().top;
  }

  private place(): void {
    // The marker hangs out only as far as there is room: a body 20px from the edge gives -8, one
    // at 3px gives -3, and one at the edge gives 0.
    const left = -Math.min(OVERHANG, Math.max(this.body.getBoundingClientRect().left, 0));
    for (const { element, top } of this.markers) {
      Object.assign(element.style, { top: `${top}px`, left: `${left}px` });
    }
  }

  private createMarker({ id, selectedText }: LearningContentAnnotationDTO): HTMLElement {
    const element = this.body.ownerDocument.createElement('div');
    element.setAttribute('data-bookmark-id', String(id));
    // A div cannot be focused by itself; tabIndex allows it, and Annotation treats Enter on it as
    // a click.
    return Object.assign(element, {
      className: 'bookmark',
      role: 'button',
      ariaLabel: selectedText,
      tabIndex: 0,
    });
  }
}
