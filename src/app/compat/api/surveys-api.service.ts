/*
 * Makes the survey operations an injectable client for the whole application, built entirely by
 * promiseClient.
 */
import { Injectable } from '@angular/core';
import { surveysOperations } from '@app/api/surveys/surveys.operations';
import { promiseClient } from '@app/core/rest/promise-client';

@Injectable({ providedIn: 'root' })
export class SurveysApiService extends promiseClient(surveysOperations) {}
