/*
 * Makes the whole learning request table available as one injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { learningOperations } from './learning.operations';

@Injectable({ providedIn: 'root' })
export class LearningApiService extends restClient(learningOperations) {}
