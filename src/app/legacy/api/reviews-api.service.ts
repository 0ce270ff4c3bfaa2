/*
 * Makes the review operations injectable as one client for the whole app.
 */
import { Injectable } from '@angular/core';
import { reviewsOperations } from '@app/api/reviews/reviews.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class ReviewsApiService extends legacyClient(reviewsOperations) {}
