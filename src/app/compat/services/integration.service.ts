/*
 * Hands on a single operation of `Rest`, taken at construction.
 */
import { Injectable, inject } from '@angular/core';
import { Rest } from './rest.service';

@Injectable({ providedIn: 'root' })
export class IntegrationService {
  readonly createTwitter = inject(Rest).createTwitter;
}
