/*
 * Makes the survey operations injectable as one promise-based client for the app.
 */
import { Injectable } from '@angular/core';
import { surveysOperations } from '@app/api/surveys/surveys.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class SurveysApiService extends legacyClient(surveysOperations) {}
