import { PRIMARY_OUTLET, UrlTree } from '@angular/router';

const AREAS = ['login', 'auth', 'jwt-login', 'lisoma-login'];

/** Whether the address leads into or out of a signed-in state. These pages stand alone. */
export function isSignInPage({ root }: UrlTree): boolean {
  return AREAS.includes(root.children[PRIMARY_OUTLET]?.segments[0]?.path ?? '');
}
