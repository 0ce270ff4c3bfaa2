/*
 * Hands the operations on review rating criteria to legacyClient and provides the result in the
 * root injector.
 */
import { Injectable } from '@angular/core';
import { reviewRatingCriteriaOperations } from '@app/api/review-rating-criteria/review-rating-criteria.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class ReviewRatingCriteriaApiService extends legacyClient(reviewRatingCriteriaOperations) {}
