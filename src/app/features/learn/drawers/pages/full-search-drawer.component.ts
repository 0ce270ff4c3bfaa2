/*
 * Shows the matches that the shared state service holds and sends the chosen one back to it. A
 * pipe turns each match's HTML into plain text around the hit, and a virtual list draws the rows.
 * When the current match changes, here or elsewhere, an effect scrolls the list until its row is
 * in sight.
 */
import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import {
  ChangeDetectionStrategy,
  Component,
  Pipe,
  PipeTransform,
  afterRenderEffect,
  inject,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QuizExternalContentHtmlService } from '@app/features/player';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { DrawerComponent } from '../ui/drawer.component';

/**
 * In pixels. The virtual list, the rows' style and the scroll position all count on it, so a row
 * must not grow with its text.
 */
const ROW_HEIGHT = 65;
/** Of the text before a hit a row shows so much, so that the hit itself is within its two lines. */
const LEAD_LENGTH = 36;

/** A hit's snippet as three plain texts. It comes from the content's origin: none of its markup is shown. */
@Pipe({ name: 'snippet' })
export class SnippetPipe implements PipeTransform {
  transform(html: string): { before: string; hit: string; after: string } {
    const nodes = [...new DOMParser().parseFromString(`<body>${html}`, 'text/html').body.childNodes];
    // Only direct children of the body are searched. Without a span place is -1: before and hit
    // come out empty, and the whole text lands in after.
    const place = nodes.findIndex(node => node.nodeName === 'SPAN');
    const textOf = (from: number, to?: number) =>
      nodes
        .slice(from, to)
        .map(node => node.textContent)
        .join('')
        .replace(/\s+/g, ' ');
    const before = textOf(0, Math.max(place, 0));
    // Up to 36 characters stay as they are. A longer text is cut to its last 36, and the regular
    // expression drops what stands before the first space there, since the cut may have split a
    // word.
    return {
      before: before.length > LEAD_LENGTH ? `…${before.slice(-LEAD_LENGTH).replace(/^\S* /, '')}` : before,
      hit: textOf(place, place + 1),
      after: textOf(place + 1),
    };
  }
}

/** Every hit of the search in the content. There may be thousands, so only those in sight are drawn. */
@Component({
  selector: 'trelva-full-search-drawer',
  imports: [DrawerComponent, EmptyViewComponent, ScrollingModule, SnippetPipe, TranslatePipe],
  template: `
    @let counter = state.getNodeNumber();
    <trelva-drawer #drawer heading="Search">
      <p class="details">
        {{ counter.totalNode }} {{ (counter.totalNode === 1 ? 'search_match' : 'matches') | translate }}
      </p>
      @if (counter.totalNode) {
        <cdk-virtual-scroll-viewport class="list" [itemSize]="rowHeight">
          <ul>
            <li *cdkVirtualFor="let match of state.getMatchesList()" [style.height.px]="rowHeight">
              @let isCurrent = match.idx === counter.currentNode;
              @let snippet = match.innerHTML | snippet;
              <button
                type="button"
                class="row"
                [attr.aria-current]="isCurrent"
                (click)="isCurrent || navigateToOccurrence(match.idx, drawer)"
              >
                <span
                  >{{ snippet.before }}<b>{{ snippet.hit }}</b
                  >{{ snippet.after }}</span
                >
              </button>
            </li>
          </ul>
        </cdk-virtual-scroll-viewport>
      } @else {
        <trelva-empty-view icon="illus-paper-loupe--xlgst.svg" caption="No results found" />
      }
    </trelva-drawer>
  `,
  styles: `
    @use 'text';
    @use './drawer';

    p {
      padding: 12px var(--gutter);
      border-block-end: 1px solid var(--mat-sys-outline-variant);
    }

    .row {
      height: 100%;
      padding-block: 0;

      &[aria-current='true'] {
        cursor: default;
      }

      span {
        @include text.lines(2);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FullSearchDrawerComponent {
  protected readonly state = inject(QuizExternalContentHtmlService);

  private readonly viewport = viewChild(CdkVirtualScrollViewport);
  protected readonly rowHeight = ROW_HEIGHT;

  constructor() {
    afterRenderEffect(() => {
      const top = (this.state.getNodeNumber().currentNode - 1) * ROW_HEIGHT;
      // Read here and not in the callback, where the effect would not track it: the viewport is
      // missing until there are matches, and its arrival has to run this again.
      const viewport = this.viewport();
      // The list gets its length in the next frame.
      requestAnimationFrame(() => viewport && keepInSight(viewport.elementRef.nativeElement, top));
    });
  }

  protected navigateToOccurrence(idx: number, drawer: DrawerComponent): void {
    this.state.goToMatch(idx);
    drawer.revealContent();
  }
}

function keepInSight(list: HTMLElement, rowTop: number): void {
  // Moves no further than needed. In a list 260 high, the row at 585 needs at least 390 and at
  // most 585: from 0 it scrolls to 390, from 700 to 585, and at 500 it stays.
  list.scrollTop = Math.min(Math.max(list.scrollTop, rowTop + ROW_HEIGHT - list.clientHeight), rowTop);
}
