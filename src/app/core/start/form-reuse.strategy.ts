import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Tells which record a form is for. */
export const recordIn = ({ params, queryParams }: ActivatedRouteSnapshot) =>
  JSON.stringify([params, queryParams['type']]);

/**
 * The router keeps a page when only the id or the type in its address changes. A form is filled once, so it
 * would go on showing the former record, and save to it: a page that asks before it is left is made anew, and
 * so is one whose route says `data: { isForm: true }`.
 */
export class FormReuseStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, shown: ActivatedRouteSnapshot): boolean {
    const { canDeactivate, children, data } = next.routeConfig ?? {};
    const isForm = !!data?.['isForm'] || (canDeactivate && !children);
    return super.shouldReuseRoute(next, shown) && (!isForm || recordIn(next) === recordIn(shown));
  }
}
