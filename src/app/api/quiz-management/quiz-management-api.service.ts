/*
 * Offers the operations for managing learning content as one injectable, application-wide service.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { quizManagementOperations } from './quiz-management.operations';

@Injectable({ providedIn: 'root' })
export class QuizManagementApiService extends restClient(quizManagementOperations) {}
