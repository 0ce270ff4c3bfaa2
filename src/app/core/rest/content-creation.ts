import { inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { selectCurrentUserId } from '../store';
import { Creation } from './creation';
import { QuizManagementApiService } from './quiz-management-api.service';

/** Creates the content of one editor. Make it where `inject()` works. */
export function contentCreation(): Creation<Partial<AppPublicDTO>, AppPublicDTO> {
  const quizzesApi = inject(QuizManagementApiService);
  const learningApi = inject(LearningApiService);
  const userId = inject(Store).selectSignal(selectCurrentUserId);

  /** A lost answer leaves a draft of one's own, just as it was sent. Only a quiz has no level of its own at first. */
  async function find({ title = '', description, contentType }: Partial<AppPublicDTO>) {
    const rows = await firstValueFrom(
      learningApi.named.getLearningContentsUsingGET({
        title,
        status: 'DRAFT',
        sortField: 'CREATION_DATE',
        order: 'DESC',
      }),
    );
    const row = rows.find(
      ({ learningContent: one }) => one.title.trim() === title.trim() && one.contentType === contentType,
    );
    const found = row && (await quizzesApi.getGameUsingGET(row.learningContent.appId, true));
    const isUntouched = contentType !== 'TRELVA' || !found?.lotListIds?.length;
    return found?.creatorId === userId() && found?.description === description && isUntouched
      ? found
      : undefined;
  }

  return new Creation(content => quizzesApi.createGameUsingPOST(content), find);
}
