/*
 * Prepares a `CreateOnce` for quiz contents, so that a retry after a lost answer finds the stored
 * draft instead of making a second one. The learning list supplies candidates and their creation
 * time, the quiz API the full content; `CreateOnce` then compares and decides whether to create,
 * keep or update.
 */
import { inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { Observable, forkJoin, map, of, switchMap } from 'rxjs';
import { parseServerTime } from '../util/parse-utc-timestamp';
import { CreateOnce, fieldsAsSent } from './create-once';

/** The editors also send the minutes, of which the server keeps only the seconds. */
type Body = Partial<AppPublicDTO> & { durationInMinutes?: number };

/** A content, and when it was created, which only its list tells. */
type Found = AppPublicDTO & { createdAt: string };

/** Creates the content of one editor. Make it where `inject()` works. */
export function contentCreation(): CreateOnce<Body, Found, AppPublicDTO> {
  // Injected here, as the functions below run later, when `inject()` no longer works.
  const quizzesApi = inject(QuizManagementApiService);
  const learningApi = inject(LearningApiService);

  // The query's title is only a first filter, so trimmed title and type are compared again. Each
  // match is then loaded whole. With no match, `forkJoin` would end without a value, hence the
  // empty list.
  const find = ({ title = '', contentType }: Body): Observable<Found[]> =>
    learningApi.named
      .getLearningContentsUsingGET({ title, status: 'DRAFT', sortField: 'CREATION_DATE', order: 'DESC' })
      .pipe(
        map(rows =>
          rows
            .map(({ learningContent }) => learningContent)
            .filter(row => row.title.trim() === title.trim() && row.contentType === contentType)
            .map(({ appId, timestamp }) =>
              quizzesApi
                .getGameUsingGET(appId, true)
                .pipe(map(content => ({ ...content, createdAt: timestamp }))),
            ),
        ),
        switchMap(contents => (contents.length ? forkJoin(contents) : of([]))),
      );

  return new CreateOnce({
    send: content => quizzesApi.createGameUsingPOST(content),
    find,
    // The end date is brought into ISO form before the comparison. The minutes are copied from
    // what was sent, so they never count as a difference.
    toBody: (found, sent) => {
      const { bonusContentEndDate: end } = found;
      const stored = { ...found, bonusContentEndDate: end && parseServerTime(end).toISOString() };
      return of({ ...fieldsAsSent(stored, sent), durationInMinutes: sent.durationInMinutes });
    },
    // Together with `update`, this lets a retry with edited fields change the draft found, rather
    // than create another.
    origin: ({ creatorId, createdAt }) => ({ by: creatorId, at: createdAt }),
    update: ({ appId }, content) => quizzesApi.updateGameUsingPOST(appId, content),
  });
}
