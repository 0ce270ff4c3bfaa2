/*
 * Provides the users operations as promises, through one instance for the app.
 */
import { Injectable } from '@angular/core';
import { usersOperations } from '@app/api/users/users.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class UsersApiService extends promiseClient(usersOperations) {}
