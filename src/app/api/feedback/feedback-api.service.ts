/*
 * Makes the feedback request table available as one injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { feedbackOperations } from './feedback.operations';

@Injectable({ providedIn: 'root' })
export class FeedbackApiService extends restClient(feedbackOperations) {}
