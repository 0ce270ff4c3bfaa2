import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/**
 * The router keeps a page when only the id in its address changes. A form is filled once, so it would go on
 * showing the former record, and save to it: a page that asks before it is left is made anew.
 */
export class FormReuseStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, shown: ActivatedRouteSnapshot): boolean {
    const isForm = next.routeConfig?.canDeactivate && !next.routeConfig.children;
    return (
      super.shouldReuseRoute(next, shown) &&
      (!isForm || JSON.stringify(next.params) === JSON.stringify(shown.params))
    );
  }
}
