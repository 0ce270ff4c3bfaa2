import { Injectable, signal } from '@angular/core';
import type { NodeNumber, SearchMatch } from '@app/core/content-frame/frame-protocol';
import { findContentFrame, postToFrame } from './content-frame';

/** Where the learner stands among the hits or bookmarks of an HTML content. Its view and the drawers share it. */
@Injectable({ providedIn: 'root' })
export class QuizExternalContentHtmlService {
  private readonly counter = signal<NodeNumber>({ currentNode: 0, totalNode: 0 });
  private readonly matches = signal<readonly SearchMatch[]>([]);
  private readonly order = signal<readonly number[]>([]);

  readonly getNodeNumber = this.counter.asReadonly();
  readonly getMatchesList = this.matches.asReadonly();
  /** The ids of the bookmarks, from the top of the content down. */
  readonly getBookmarksOrder = this.order.asReadonly();

  setNodeNumber(currentNode: number, totalNode: number): void {
    this.counter.set({ currentNode, totalNode });
  }

  setMatches(current: number, total: number, matches: readonly SearchMatch[]): void {
    this.setNodeNumber(current, total);
    this.matches.set(matches);
  }

  /** The counter follows it: the frame may report its bookmarks while the learner steps through them. */
  setBookmarksOrder(ids: readonly number[]): void {
    this.order.set(ids);
    this.setNodeNumber(Math.min(this.counter().currentNode || 1, ids.length), ids.length);
  }

  /** Hits and bookmarks count from 1. */
  goToMatch(currentNode: number): void {
    postToFrame(findContentFrame(), { key: 'MARLUNE_SEARCH_TOGGLE_OCCURRENCE', search: { currentNode } });
    this.setNodeNumber(currentNode, this.counter().totalNode);
  }

  goToBookmark(currentNode: number): void {
    const id = this.order()[currentNode - 1];
    if (id !== undefined) {
      postToFrame(findContentFrame(), { key: 'MARLUNE_ANNOTATION_SCROLL_TO_BOOKMARK', annotation: { id } });
      this.setNodeNumber(currentNode, this.order().length);
    }
  }

  forgetBookmark(id: number): void {
    this.setBookmarksOrder(this.order().filter(other => other !== id));
  }
}
