/*
 * Shows a hit as a router link with an optional line above it and a description cut to a fixed
 * height below. A click both emits viewItem and lets the router follow the link, so the parent can
 * react without navigating itself.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';

/** A hit with a text, as a link to the place where the thing lives. */
@Component({
  selector: 'trelva-global-search-result-item',
  imports: [ReadMoreComponent, RouterLink],
  template: `
    @if (emphasizeTitle(); as emphasizeTitle) {
      <strong>{{ emphasizeTitle }}</strong>
    }
    <a
      class="target"
      [attr.aria-label]="title() ? null : description()"
      [routerLink]="link()"
      (click)="viewItem.emit()"
      >{{ title() }}</a
    >
    <trelva-read-more
      disableReadMore
      [content]="description()"
      [isRichText]="isRichText()"
      [maxContainerHeight]="80"
    />
  `,
  styleUrl: './hit.scss',
  styles: `
    strong {
      font: var(--mat-sys-label-medium);
      font-weight: 600;
      color: var(--mat-sys-on-surface-variant);
    }

    trelva-read-more {
      color: var(--mat-sys-on-surface-variant);

      /* The links in a text lead where they say. */
      ::ng-deep .text a {
        position: relative;
        z-index: 1;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalSearchResultItemComponent {
  readonly link = input.required<string>();
  /**
   * An empty string hides the line just as undefined does, since the template tests for a truthy
   * value.
   */
  readonly emphasizeTitle = input<string>();
  readonly title = input<string>();
  /**
   * Doubles as the link's accessible name when there is no title, because the anchor would then
   * have no text to announce.
   */
  readonly description = input<string>();
  readonly isRichText = input(false, { transform: booleanAttribute });

  /** The link is about to be followed. */
  readonly viewItem = output();
}
