/*
 * Renders a card for each category in the order given and marks the selected one. The selection is
 * not kept here but comes in from the parent.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CategoryCardComponent } from '@app/shared/layout/category-card.component';
import { QuizCategory } from '../state';

@Component({
  selector: 'trelva-quiz-category-list',
  imports: [CategoryCardComponent],
  template: `
    @for (category of categories(); track category.categoryId) {
      <trelva-category-card
        urlSegment="/game/category"
        [id]="category.categoryId"
        [title]="category.title"
        [active]="category.categoryId === selectedParentId()"
        [logoUrl]="category.logo?.tiny || category.logo?.url"
        [containsSubCategory]="!category.containsGames"
      />
    }
  `,
  styles: `
    @use '../../ui/learn';

    :host {
      @include learn.stack(8px);

      margin-block-start: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizCategoryListComponent {
  /**
   * A category without games is presented as one with subcategories. Ids have to be unique,
   * because the cards are tracked by them.
   */
  readonly categories = input.required<readonly QuizCategory[]>();
  /**
   * Compared as a number with categoryId; undefined marks no card.
   */
  readonly selectedParentId = input<number>();
}
