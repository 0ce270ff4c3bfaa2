import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  afterRenderEffect,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { IsActiveMatchOptions, Params, Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

export interface SideMenuEntry {
  /** A translation key. */
  label: string;
  /** Below the area's address. */
  path: string;
  /** Where further pages of this entry lie. */
  otherPath?: string;
  /** For entries that share one path. */
  queryParams?: Params;
}

const BELOW: IsActiveMatchOptions = {
  paths: 'subset',
  queryParams: 'subset',
  fragment: 'ignored',
  matrixParams: 'ignored',
};

/** An area's own menu: a column beside the page; on small screens a strip above it. */
@Component({
  selector: 'trelva-side-menu',
  imports: [RouterLink, TranslatePipe],
  template: `
    <nav [attr.aria-label]="label() | translate">
      <ul #list>
        @for (entry of entries(); track entry.label) {
          <li>
            <a
              [class.active]="entry === current()"
              [attr.aria-current]="entry === current() ? 'page' : null"
              [routerLink]="area() + '/' + entry.path"
              [queryParams]="entry.queryParams"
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
  private readonly router = inject(Router);

  readonly label = input.required<string>();
  /** The area's address, such as "/management". */
  readonly area = input.required<string>();
  readonly entries = input.required<readonly SideMenuEntry[]>();

  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');

  protected readonly current = computed(() => {
    this.router.lastSuccessfulNavigation();
    return this.entries().find(({ path, otherPath = path, queryParams }) =>
      [path, otherPath].some(one =>
        this.router.isActive(this.router.createUrlTree([`${this.area()}/${one}`], { queryParams }), BELOW),
      ),
    );
  });

  constructor() {
    // The entries get their places late, and others with each new font or language.
    const sizes = new ResizeObserver(() => this.reveal());
    afterNextRender(() => sizes.observe(this.list().nativeElement));
    afterRenderEffect(() => this.current() && this.reveal());
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
  }

  /** The strip of small screens is longer than they are wide. */
  private reveal(): void {
    const strip = this.list().nativeElement.closest('nav');
    const link = strip?.querySelector<HTMLElement>('.active');
    if (strip && link) {
      strip.scrollLeft = link.offsetLeft - (strip.clientWidth - link.offsetWidth) / 2;
    }
  }
}
