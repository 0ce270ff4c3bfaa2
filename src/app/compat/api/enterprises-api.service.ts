/*
 * Builds a `promiseClient` for enterprises from the operations that `app/api` defines.
 */
import { Injectable } from '@angular/core';
import { enterprisesOperations } from '@app/api/enterprises/enterprises.operations';
import { promiseClient } from '@app/core/rest/promise-client';

@Injectable({ providedIn: 'root' })
export class EnterprisesApiService extends promiseClient(enterprisesOperations) {}
