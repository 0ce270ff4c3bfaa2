/*
 * Draws one link that fills a row: a round mark or an avatar, the title and, for all but one
 * entry, an icon at the end. The sign of the id decides which look it gets, as negative ids stand
 * for the special entries. Where the link leads depends on whether the category has others below
 * it, and the query parameters of the current address are kept on the way.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The entries that stand among the categories without being one. */
const ALL = -1;
const BOOKMARKED = -2;

/** A row of a category list, which leads to the category or to the ones below it. */
@Component({
  selector: 'trelva-category-card',
  imports: [AvatarComponent, RouterLink, SvgIconComponent],
  template: `
    <a queryParamsHandling="preserve" [class.active]="active()" [routerLink]="link()">
      @if (id() < 0) {
        <span class="mark">
          @switch (id()) {
            @case (all) {
              <trelva-svg-icon icon="learning-content--medium" />
            }
            @case (bookmarked) {
              <trelva-svg-icon icon="bookmark--medium" isColorFill />
            }
          }
        </span>
      } @else {
        <trelva-avatar [titleText]="title()" [logoUrl]="logoUrl()" />
      }
      <span class="title">{{ title() }}</span>
      @if (id() !== all) {
        <trelva-svg-icon class="next" icon="next--medium" size="small" />
      }
    </a>
  `,
  styles: `
    a {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 12px 16px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: var(--mat-sys-corner-medium);
      background: var(--mat-sys-surface);
      color: inherit;
      text-decoration: none;

      &:hover {
        background: var(--mat-sys-surface-variant);
      }
    }

    .active {
      border-color: var(--mat-sys-primary);
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-on-primary-container);
    }

    .mark {
      display: grid;
      place-items: center;
      width: 34px;
      height: 34px;
      border-radius: 50%;
      background: var(--mat-sys-surface-variant);
      color: var(--mat-sys-primary);
    }

    .title {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .next {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryCardComponent {
  readonly id = input.required<number>();
  readonly title = input<string>('');
  readonly active = input(false, { transform: booleanAttribute });
  readonly logoUrl = input<string | null>();
  readonly containsSubCategory = input(false, { transform: booleanAttribute });
  /** Where the lists of sub-categories lie. */
  readonly urlSegment = input<string>();

  protected readonly all = ALL;
  protected readonly bookmarked = BOOKMARKED;
  /**
   * With the id 7 and the segment `sub`, a category that has others below it gives `['sub', 7]`,
   * any other just `[7]`. So `urlSegment` has to be set wherever `containsSubCategory` is.
   */
  protected readonly link = computed(() =>
    this.containsSubCategory() ? [this.urlSegment(), this.id()] : [this.id()],
  );
}
