/*
 * Offers the quiz playing operations as one injectable, application-wide service.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { quizLogicOperations } from './quiz-logic.operations';

@Injectable({ providedIn: 'root' })
export class QuizLogicApiService extends restClient(quizLogicOperations) {}
