/*
 * Makes the server's utility operations injectable as one shared client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { utilsOperations } from './utils.operations';

@Injectable({ providedIn: 'root' })
export class UtilsApiService extends restClient(utilsOperations) {}
