import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { surveysOperations } from './surveys.operations';

@Injectable({ providedIn: 'root' })
export class SurveysApiService extends restClient(surveysOperations) {}
