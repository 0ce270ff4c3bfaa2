/*
 * Hands the quiz logic operations to legacyClient and provides the result app-wide.
 */
import { Injectable } from '@angular/core';
import { quizLogicOperations } from '@app/api/quiz-logic/quiz-logic.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class QuizLogicApiService extends legacyClient(quizLogicOperations) {}
