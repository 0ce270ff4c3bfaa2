/*
 * Offers the Ravlex management operation as an injectable service with one shared instance.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { ravlexManagementOperations } from './ravlex-management.operations';

@Injectable({ providedIn: 'root' })
export class RavlexManagementApiService extends restClient(ravlexManagementOperations) {}
