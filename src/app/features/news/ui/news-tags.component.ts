/*
 * Renders the tags either as buttons that set the filter or as plain labels, and marks the one
 * that is filtered by. The component doesn't keep the filter: a click only emits, and the mark
 * changes when the parent passes a new `highlightedTag`.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The tags of a post; in the feed each filters it. */
@Component({
  selector: 'trelva-news-tags',
  imports: [TranslatePipe],
  template: `
    <span class="visually-hidden">{{ 'tags' | translate }}{{ ':' | translate }}</span>
    @for (tag of newsTags(); track tag) {
      @if (isTagsInteractionAllowed()) {
        <button
          type="button"
          class="tag"
          [attr.aria-pressed]="isHighlighted(tag)"
          [class.highlighted]="isHighlighted(tag)"
          [title]="'show_newsposts_with_this_tag' | translate"
          (click)="filterByTag.emit(isHighlighted(tag) ? '' : tag)"
        >
          {{ tag }}
        </button>
      } @else {
        <span class="tag" [class.highlighted]="isHighlighted(tag)">{{ tag }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 6px;
    }

    button {
      border: 0;
      cursor: pointer;

      &:hover {
        color: var(--mat-sys-on-surface);
      }
    }

    .highlighted {
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);

      &:hover {
        color: var(--mat-sys-on-primary);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsTagsComponent {
  /**
   * Each tag is also its tracking key in the loop, so a tag is expected once per post.
   */
  readonly newsTags = input.required<readonly string[]>();
  readonly highlightedTag = input('');
  readonly isTagsInteractionAllowed = input(true, { transform: booleanAttribute });

  /** The tag to filter by; empty to end the filter. */
  readonly filterByTag = output<string>();

  /**
   * Ignores case, so the filter 'sport' marks the tag 'Sport'. The click uses the same test: on a
   * marked tag it ends the filter, on another it emits that tag as written.
   */
  protected isHighlighted(tag: string): boolean {
    return tag.toLowerCase() === this.highlightedTag().toLowerCase();
  }
}
