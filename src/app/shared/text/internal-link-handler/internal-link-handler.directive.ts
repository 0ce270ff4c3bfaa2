import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { isSignInPage } from '@app/core/session/is-sign-in-page';
import { selectFrontendUrl } from '@app/core/store';
import { Store } from '@ngrx/store';

/** Keeps links of rich text that lead into the client inside the client, without loading the page anew. */
@Directive({ selector: '[trelvaInternalLinkHandler]', host: { '(click)': 'followInside($event)' } })
export class InternalLinkHandlerDirective {
  private readonly router = inject(Router);
  private readonly frontendUrl = inject(Store).selectSignal(selectFrontendUrl);

  protected followInside(event: Event): void {
    // A picture for the gallery is a file, even when it lies on the client's own host.
    const link = (event.target as Element).closest<HTMLAnchorElement>('a:not([data-gallery])');
    if (!link?.href || !this.isInternal(link)) {
      return;
    }
    // Old links hold the page in the fragment. What a browser adds to mark a text there is no page.
    const page = link.hash.slice(1).replace(/:~:.*/, '');
    const address = page || link.pathname + link.search;
    if (isSignInPage(this.router.parseUrl(address))) {
      // Whatever it does to the account, the reader's own page stays. The new one has to know whose that is, also
      // where accounts end with the tab.
      link.target = '_blank';
      link.rel = 'opener';
      return;
    }
    event.preventDefault();
    event.stopPropagation();
    void this.router.navigateByUrl(address);
  }

  private isInternal(link: HTMLAnchorElement): boolean {
    const frontend = this.frontendUrl();
    return !!frontend && URL.canParse(frontend) && new URL(frontend).origin === link.origin;
  }
}
