import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { reviewRatingCriteriaOperations } from './review-rating-criteria.operations';

@Injectable({ providedIn: 'root' })
export class ReviewRatingCriteriaApiService extends restClient(reviewRatingCriteriaOperations) {}
