/*
 * Offers the sign-in and permission operations as one shared injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { authOperations } from './auth.operations';

@Injectable({ providedIn: 'root' })
export class AuthApiService extends restClient(authOperations) {}
