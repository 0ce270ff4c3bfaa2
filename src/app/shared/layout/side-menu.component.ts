import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { Params, RouterLink, RouterLinkActive } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

export interface SideMenuEntry {
  /** A translation key. */
  label: string;
  /** Below the area's address. */
  path: string;
  /** For entries that share one path. */
  queryParams?: Params;
}

/** An area's own menu: a column beside the page; on small screens a strip above it. */
@Component({
  selector: 'trelva-side-menu',
  imports: [RouterLink, RouterLinkActive, TranslatePipe],
  template: `
    <nav [attr.aria-label]="label() | translate">
      <ul #list>
        @for (entry of entries(); track entry.label) {
          <li>
            <a
              #link
              routerLinkActive="active"
              ariaCurrentWhenActive="page"
              [routerLink]="area() + '/' + entry.path"
              [queryParams]="entry.queryParams"
              (isActiveChange)="$event && reveal(link)"
            >
              {{ entry.label | translate }}
            </a>
          </li>
        }
      </ul>
    </nav>
  `,
  styleUrl: './side-menu.component.scss',
  host: { '[hidden]': '!entries().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideMenuComponent {
  readonly label = input.required<string>();
  /** The area's address, such as "/management". */
  readonly area = input.required<string>();
  readonly entries = input.required<readonly SideMenuEntry[]>();

  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private current?: HTMLElement;

  constructor() {
    // The entries get their places late, and others with each new font or language.
    const sizes = new ResizeObserver(() => this.current && this.reveal(this.current));
    afterNextRender(() => sizes.observe(this.list().nativeElement));
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
  }

  /** The strip of small screens is longer than they are wide. */
  protected reveal(link: HTMLElement): void {
    const strip = link.closest('nav');
    this.current = link;
    if (strip) {
      strip.scrollLeft = link.offsetLeft - (strip.clientWidth - link.offsetWidth) / 2;
    }
  }
}
