import { LocationStrategy } from '@angular/common';
import { Directive, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { ANEW } from '@app/core/util/open-anew';

/**
 * A link to a whole address of the client, for links that come by the dozen or stand on every page. A
 * `routerLink` costs several times as much to make, and works its address out anew after every navigation.
 * Whoever presses the one to the open page wants to see what is new there.
 */
@Directive({ selector: 'a[trelvaPlainLink]', host: { '[attr.href]': 'href()', '(click)': 'follow($event)' } })
export class PlainLinkDirective {
  private readonly router = inject(Router);
  private readonly location = inject(LocationStrategy);

  /** Without one, the element is no link. */
  readonly address = input.required<string | null>({ alias: 'trelvaPlainLink' });

  protected readonly href = computed(() => {
    const address = this.address();
    return address && this.location.prepareExternalUrl(address);
  });

  protected follow(click: MouseEvent): void {
    const address = this.address();
    const isForAnotherTab = click.button || click.ctrlKey || click.metaKey || click.shiftKey || click.altKey;
    if (address && !isForAnotherTab) {
      click.preventDefault();
      void this.router.navigateByUrl(address, { info: ANEW });
    }
  }
}
