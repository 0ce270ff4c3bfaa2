/*
 * Builds the injectable client for user accounts from its operation table.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { usersOperations } from './users.operations';

@Injectable({ providedIn: 'root' })
export class UsersApiService extends restClient(usersOperations) {}
