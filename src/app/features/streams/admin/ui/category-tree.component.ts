/*
 * Draws one level of categories and, for each open category, another instance of itself for the
 * level below. The template in `choice` and the current id are handed down unchanged, so the rows
 * look and act alike at every depth. Which branches are open is not shared: each instance keeps
 * that for its own level. The component reports nothing to its parent; choosing happens inside the
 * template that the parent supplies.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, input, signal } from '@angular/core';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The categories level by level, all closed at first. How one is chosen is left to who shows the tree. */
@Component({
  selector: 'trelva-category-tree',
  imports: [NgTemplateOutlet, SvgIconComponent],
  template: `
    <ul>
      @for (category of categories(); track category.categoryId) {
        @let children = category.childCategories ?? [];
        @let isOpen = opened().includes(category);
        <li>
          <div class="row" [class.current]="category.categoryId === currentCategoryId()">
            <ng-container
              [ngTemplateOutlet]="choice()"
              [ngTemplateOutletContext]="{ $implicit: category, isLeaf: !children.length }"
            />
            @if (children.length) {
              <button type="button" [attr.aria-expanded]="isOpen" (click)="toggle(category)">
                {{ category.title }}
                <trelva-svg-icon [icon]="isOpen ? 'open-expander--small' : 'close-expander--small'" />
              </button>
            }
          </div>
          @if (isOpen) {
            <trelva-category-tree
              [categories]="children"
              [choice]="choice()"
              [currentCategoryId]="currentCategoryId()"
            />
          }
        </li>
      }
    </ul>
  `,
  styles: `
    @use 'plain';

    ul {
      @include plain.list;
    }

    .row {
      display: flex;
      align-items: center;
      min-height: 40px;
      overflow-wrap: anywhere;
    }

    button {
      @include plain.button;
      display: flex;
      flex: 1;
      align-items: center;
      align-self: stretch;
      justify-content: space-between;
      gap: 8px;
      padding: 0;
      font: var(--mat-sys-title-small);
    }

    .current,
    .current button {
      font-style: italic;
    }

    trelva-category-tree {
      display: block;
      margin-inline-start: 8px;
      padding-inline-start: 20px;
      border-inline-start: 1px solid var(--mat-sys-outline-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryTreeComponent {
  readonly categories = input.required<readonly StreamCategoryDTO[]>();
  /** Stands at the start of each row. For a leaf it is all of the row, and so shows the title. */
  readonly choice = input.required<TemplateRef<{ $implicit: StreamCategoryDTO; isLeaf: boolean }>>();
  /** The one that is being edited. */
  readonly currentCategoryId = input<number>();

  /**
   * Holds the category objects themselves, not their ids. If the parent passes freshly loaded
   * objects, the old entries match none of them and the branches show as closed. Closing a branch
   * destroys the instance below it, so when it is opened again its own sub-branches start closed.
   */
  protected readonly opened = signal<StreamCategoryDTO[]>([]);

  protected toggle(category: StreamCategoryDTO): void {
    // Builds a new array both ways, because a signal compares by reference and would not notice a
    // push into the old one. With A open, toggling B gives [A, B], and toggling A then gives [B].
    this.opened.update(all =>
      all.includes(category) ? all.filter(one => one !== category) : [...all, category],
    );
  }
}
