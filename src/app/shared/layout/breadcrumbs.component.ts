/*
 * Renders a row of links: the main title first, then one link for each parent in the order given,
 * with an icon in front of it. The last parent is marked as the current page; without parents the
 * main title gets the bold style instead.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

export interface Breadcrumb {
  /**
   * Tracks the entry in the template's loop, so it has to be unique within the list, and ends its
   * link.
   */
  id: number;
  title: string;
}

/** The way from the top of a category tree down to the category on show. */
@Component({
  selector: 'trelva-breadcrumbs',
  imports: [RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <nav [attr.aria-label]="mainTitle() | translate">
      <a [class.current]="!parents().length" [routerLink]="mainUrlSegment()">{{ mainTitle() | translate }}</a>
      @for (parent of parents(); track parent.id) {
        <trelva-svg-icon icon="next--medium" size="small" />
        <a
          [class.current]="$last"
          [attr.aria-current]="$last ? 'page' : null"
          [routerLink]="[subUrlSegment(), parent.id]"
          >{{ parent.title }}</a
        >
      }
    </nav>
  `,
  styles: `
    nav {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px;
      color: var(--mat-sys-on-surface-variant);
    }

    a {
      color: var(--mat-sys-on-surface);
      overflow-wrap: anywhere;
    }

    .current {
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BreadcrumbsComponent {
  readonly parents = input<readonly Breadcrumb[]>([]);
  /** A translation key. */
  readonly mainTitle = input.required<string>();
  readonly mainUrlSegment = input.required<string>();
  /**
   * Put before the parent's id: with `topics` and the id 7, the link's commands are `['topics',
   * 7]`.
   */
  readonly subUrlSegment = input.required<string>();
}
