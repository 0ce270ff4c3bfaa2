/*
 * Hands the quiz management operations to legacyClient; the older pages' Rest gateway calls it for
 * games, levels and items.
 */
import { Injectable } from '@angular/core';
import { quizManagementOperations } from '@app/api/quiz-management/quiz-management.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class QuizManagementApiService extends legacyClient(quizManagementOperations) {}
