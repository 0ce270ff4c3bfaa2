import { createAction } from '@ngrx/store';

/**
 * Follows an answer on which a reducer threw. "… success" is followed by "… failure" or "… error" anyway;
 * a failure of another name lists these beside itself: `on(listFailure, ...notTaken(nextPageSuccess), …)`.
 */
export const notTaken = (...answers: { type: string }[]) =>
  answers.map(({ type }) => createAction(`${type} not taken`));
