/*
 * Makes the request table for annotations on learning contents available as one injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { learningContentAnnotationsOperations } from './learning-content-annotations.operations';

@Injectable({ providedIn: 'root' })
export class LearningContentAnnotationsApiService extends restClient(learningContentAnnotationsOperations) {}
