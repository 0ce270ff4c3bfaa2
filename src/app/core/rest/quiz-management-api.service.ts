/*
 * Turns the quiz management table into an injectable client whose methods all return promises.
 */
import { Injectable } from '@angular/core';
import { quizManagementOperations } from '@app/api/quiz-management/quiz-management.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class QuizManagementApiService extends promiseClient(quizManagementOperations) {}
