import { inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { isOutOfReach } from '../session/token-refresh.service';
import { selectCurrentUserId } from '../store';
import { QuizManagementApiService } from './quiz-management-api.service';

/** Creates the content of one editor, and finds it when only the answer was lost. Make it where `inject()` works. */
export class ContentCreation {
  private readonly quizzesApi = inject(QuizManagementApiService);
  private readonly learningApi = inject(LearningApiService);
  private readonly userId = inject(Store).selectSignal(selectCurrentUserId);

  /** What nobody has answered: perhaps the server has it all the same. */
  private sent?: Partial<AppPublicDTO>;

  async create(content: Partial<AppPublicDTO>): Promise<AppPublicDTO> {
    this.sent = undefined;
    try {
      return await this.quizzesApi.createGameUsingPOST(content);
    } catch (error) {
      this.sent = isOutOfReach(error) ? content : undefined;
      throw error;
    }
  }

  /** A lost answer leaves a draft of one's own, just as it was sent. Only a quiz has no level of its own at first. */
  async findSent(): Promise<AppPublicDTO | undefined> {
    const { title, description, contentType } = this.sent ?? {};
    if (!title) {
      return undefined;
    }
    const rows = await firstValueFrom(
      this.learningApi.named.getLearningContentsUsingGET({
        title,
        status: 'DRAFT',
        sortField: 'CREATION_DATE',
        order: 'DESC',
      }),
    );
    const row = rows.find(
      ({ learningContent: one }) => one.title.trim() === title.trim() && one.contentType === contentType,
    );
    const found = row && (await this.quizzesApi.getGameUsingGET(row.learningContent.appId, true));
    const isUntouched = contentType !== 'TRELVA' || !found?.lotListIds?.length;
    return found?.creatorId === this.userId() && found?.description === description && isUntouched
      ? found
      : undefined;
  }
}
