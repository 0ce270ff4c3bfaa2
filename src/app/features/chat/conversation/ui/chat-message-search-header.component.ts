/*
 * Shows the query, the place among the hits and buttons to step through them. It keeps no position
 * of its own: a step dispatches the id of the neighbouring hit, and the display moves when the
 * parent passes in a new search state. Ending the search is left to the parent through an output.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import {
  setNextActiveMessageId,
  setPreviousActiveMessageId,
} from '@app/core/store/global-search/global-search.actions';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatSearchState } from '../../state';

/** Steps through the search hits in the open channel, which come newest first. */
@Component({
  selector: 'trelva-chat-message-search-header',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    @let search = searchState();
    <trelva-svg-icon icon="search--small" />
    <span class="query ellipsis">{{ search.query }}</span>
    <button
      matIconButton
      type="button"
      [attr.aria-label]="'end_search' | translate"
      (click)="cancelGlobalSearch.emit()"
    >
      <trelva-svg-icon icon="remove--small" />
    </button>
    <button
      matIconButton
      type="button"
      class="up"
      disabledInteractive
      [attr.aria-label]="'previous' | translate"
      [disabled]="!previous()"
      (click)="showPrevious()"
    >
      <trelva-svg-icon icon="previous-up--small" />
    </button>
    <span class="counter" role="status"
      >{{ search.activeMessagesIndex + 1 }} / {{ search.messages.length }}</span
    >
    <button
      matIconButton
      type="button"
      disabledInteractive
      [attr.aria-label]="'next' | translate"
      [disabled]="!next()"
      (click)="showNext()"
    >
      <trelva-svg-icon icon="next-down--small" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 4px;
      padding-block: 2px;
      padding-inline: var(--gutter) calc(var(--gutter) - 10px);
      border-block-end: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-background);
    }

    .query {
      margin-inline-start: 4px;
      font: var(--mat-sys-title-small);
    }

    .up {
      margin-inline-start: auto;
    }

    .counter {
      white-space: nowrap;
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageSearchHeaderComponent {
  private readonly store = inject(Store);

  readonly searchState = input.required<ChatSearchState>();

  readonly cancelGlobalSearch = output();

  /**
   * Newest first means that the previous, older hit has the higher index. With three hits and
   * index 0 the counter reads "1 / 3" and this is messages[1].
   */
  protected readonly previous = computed(() => this.hitAt(1));
  /**
   * At index 0 this looks up messages[-1], which is undefined, so the button for newer hits is
   * disabled.
   */
  protected readonly next = computed(() => this.hitAt(-1));

  protected showPrevious(): void {
    const hit = this.previous();
    // Needed despite the disabled state: with disabledInteractive the button keeps the focus and
    // can still receive clicks.
    if (hit) {
      this.store.dispatch(setPreviousActiveMessageId({ messageId: hit.messageId }));
    }
  }

  protected showNext(): void {
    const hit = this.next();
    // The same guard as in showPrevious(), here for the newest hit.
    if (hit) {
      this.store.dispatch(setNextActiveMessageId({ messageId: hit.messageId }));
    }
  }

  /**
   * Gives undefined past either end of the list and for an empty one; the buttons and both guards
   * depend on that.
   */
  private hitAt(step: number) {
    const { messages, activeMessagesIndex } = this.searchState();
    return messages[activeMessagesIndex + step];
  }
}
