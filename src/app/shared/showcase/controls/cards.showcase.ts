/*
 * Shows breadcrumbs, category cards and learners' cards side by side with fixed sample content.
 * Everything is set in the template; the class only supplies the picture and the parents of the
 * longer breadcrumb. The links of the breadcrumbs and of the category with subcategories lead back
 * to the showcase.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { BreadcrumbsComponent } from '@app/shared/layout/breadcrumbs.component';
import { CategoryCardComponent } from '@app/shared/layout/category-card.component';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { PICTURE } from '../samples';
import { StateComponent } from '../state.component';

/**
 * The first learners' card fills each slot, the second only its title, to show that the layout
 * holds when the rest is absent. Slots are matched by attributes such as `card-title`, so a
 * misspelt one loses its place in the card.
 */
@Component({
  selector: 'trelva-cards-showcase',
  imports: [BreadcrumbsComponent, CategoryCardComponent, LearnersCardComponent, MatButton, StateComponent],
  template: `
    <trelva-state name="breadcrumbs">
      <trelva-breadcrumbs mainTitle="All" mainUrlSegment="/showcase" subUrlSegment="/showcase" />
      <trelva-breadcrumbs
        mainTitle="All"
        mainUrlSegment="/showcase"
        subUrlSegment="/showcase"
        [parents]="parents"
      />
    </trelva-state>
    <trelva-state name="categories">
      <trelva-category-card title="All contents" active [id]="-1" />
      <trelva-category-card title="Bookmarks" [id]="-2" />
      <trelva-category-card title="Coffee knowledge" [id]="3" />
      <trelva-category-card
        title="Machines"
        containsSubCategory
        urlSegment="/showcase"
        [id]="4"
        [logoUrl]="picture"
      />
    </trelva-state>
    <trelva-learners-card contentPath="/learn/modules/1/about" [imageUrl]="picture" [spinnerValue]="0.62">
      <span card-title>Espresso fundamentals</span>
      <span card-duration>3 Nov – 14 Dec 2026</span>
      <span card-description>From the bean to the cup: how grind, dose and time belong together.</span>
      <span card-status class="tag warning">Behind schedule</span>
      <button card-buttons matButton="filled">Continue</button>
    </trelva-learners-card>
    <br />
    <trelva-learners-card showLockIcon isShadeLighterBackground [spinnerValue]="0.5">
      <span card-title>Latte art</span>
    </trelva-learners-card>
  `,
  styles: `
    trelva-category-card {
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CardsShowcase {
  protected readonly picture = PICTURE;
  /**
   * Used by the second breadcrumb alone; the first leaves `parents` out to show the short form.
   */
  protected readonly parents = [
    { id: 1, title: 'Coffee knowledge' },
    { id: 2, title: 'Espresso' },
  ];
}
