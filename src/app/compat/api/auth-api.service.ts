/*
 * Offers the authentication operations through `promiseClient`, from the table in `app/api`.
 */
import { Injectable } from '@angular/core';
import { authOperations } from '@app/api/auth/auth.operations';
import { promiseClient } from '@app/core/rest/promise-client';

@Injectable({ providedIn: 'root' })
export class AuthApiService extends promiseClient(authOperations) {}
