/*
 * Makes the auth operations injectable as one client for the whole app.
 */
import { Injectable } from '@angular/core';
import { authOperations } from '@app/api/auth/auth.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class AuthApiService extends legacyClient(authOperations) {}
