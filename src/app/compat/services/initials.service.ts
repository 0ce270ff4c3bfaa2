/*
 * Makes the shared `getInitials` function injectable under the name `get`.
 */
import { Injectable } from '@angular/core';
import { getInitials } from '@app/core/util/initials';

@Injectable({ providedIn: 'root' })
export class Initials {
  readonly get = getInitials;
}
