/*
 * Wraps the shared table of review operations in an injectable `promiseClient`.
 */
import { Injectable } from '@angular/core';
import { reviewsOperations } from '@app/api/reviews/reviews.operations';
import { promiseClient } from '@app/core/rest/promise-client';

@Injectable({ providedIn: 'root' })
export class ReviewsApiService extends promiseClient(reviewsOperations) {}
