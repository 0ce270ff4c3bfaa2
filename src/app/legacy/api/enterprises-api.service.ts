/*
 * Hands the enterprise operations to legacyClient and provides the result in the root injector.
 */
import { Injectable } from '@angular/core';
import { enterprisesOperations } from '@app/api/enterprises/enterprises.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class EnterprisesApiService extends legacyClient(enterprisesOperations) {}
