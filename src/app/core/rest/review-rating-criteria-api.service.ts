/*
 * Binds the table of review rating criteria to a promise client that the whole app shares.
 */
import { Injectable } from '@angular/core';
import { reviewRatingCriteriaOperations } from '@app/api/review-rating-criteria/review-rating-criteria.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class ReviewRatingCriteriaApiService extends promiseClient(reviewRatingCriteriaOperations) {}
