import { Injectable, inject } from '@angular/core';
import { Rest } from './rest.service';

/** The places at which a company's people work. */
@Injectable({ providedIn: 'root' })
export class LocationService {
  readonly getLocations = inject(Rest).getLocations;
}
