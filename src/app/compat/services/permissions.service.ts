/*
 * Offers the permission and predicate calls of Rest under their own names.
 */
import { Injectable, inject } from '@angular/core';
import { Rest } from './rest.service';

@Injectable({ providedIn: 'root' })
export class PermissionsService {
  private readonly rest = inject(Rest);

  /**
   * The functions are copied once, when the service is built, so the rest field has to stay above
   * them.
   */
  readonly listPermissions = this.rest.listPermissions;
  readonly listUserPermissions = this.rest.listUserPermissions;
  readonly listPredicates = this.rest.listPredicates;
  readonly listUserPredicates = this.rest.listUserPredicates;
  readonly givePermission = this.rest.givePermission;
  readonly revokePermission = this.rest.revokePermission;
}
