import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { reviewsOperations } from './reviews.operations';

@Injectable({ providedIn: 'root' })
export class ReviewsApiService extends restClient(reviewsOperations) {}
