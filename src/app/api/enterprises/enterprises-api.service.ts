/*
 * Gives the enterprise request table to the application as one injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { enterprisesOperations } from './enterprises.operations';

@Injectable({ providedIn: 'root' })
export class EnterprisesApiService extends restClient(enterprisesOperations) {}
