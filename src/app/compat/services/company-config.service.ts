/*
 * Decides from the endpoint's current company id, anew at each call, whether a feature is offered;
 * without an id both answers are true.
 */
import { Injectable, inject } from '@angular/core';
import { Endpoint } from '@app/core/endpoint/endpoint';

/** What is switched off for single companies. */
@Injectable({ providedIn: 'root' })
export class CompanyConfigService {
  private readonly endpoint = inject(Endpoint);

  readonly hasLearn = () => !this.endpoint.getCompanyId()?.endsWith('wqmb');
  readonly hasFeedback = () => this.endpoint.getCompanyId() !== 'kavrin';
}
