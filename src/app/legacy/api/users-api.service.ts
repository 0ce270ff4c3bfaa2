/*
 * Makes the user operations injectable; the Rest gateway reads public profiles through it.
 */
import { Injectable } from '@angular/core';
import { usersOperations } from '@app/api/users/users.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class UsersApiService extends legacyClient(usersOperations) {}
