/*
 * Offers the operations of the quiz logic table as promises, from one shared instance.
 */
import { Injectable } from '@angular/core';
import { quizLogicOperations } from '@app/api/quiz-logic/quiz-logic.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class QuizLogicApiService extends promiseClient(quizLogicOperations) {}
