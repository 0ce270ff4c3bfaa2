import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ContentType } from '@app/api/model/app-public-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { AccountStorageService } from '@app/core/session/accounts/account-storage.service';
import { RequestOutcomes } from '@app/core/session/request-outcomes';
import { selectCurrentUserInfo } from '@app/core/store';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Store } from '@ngrx/store';
import { EMPTY, Observable, Subject, catchError, of, switchMap, tap } from 'rxjs';

/** What a learner does to a content's progress without playing it; each is the text of its button. */
export type ProgressAction = 'complete' | 'reset_progress';

/** Completes and resets contents, and tells what became of them. */
@Injectable({ providedIn: 'root' })
export class ContentProgressService {
  private readonly api = inject(QuizLogicApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly bus = inject(EventBusService);
  private readonly storage = inject(AccountStorageService);
  private readonly user = inject(Store).selectSignal(selectCurrentUserInfo);
  private readonly outcomes = inject(RequestOutcomes);
  private readonly changed = new Subject<QuizPlayDetailsDTO>();
  /** Of each content whose completion may have arrived all the same. */
  private readonly failures = new Map<number, HttpErrorResponse>();

  /** The new state of each content that was changed, to whatever shows it or depends on it. */
  readonly changes = this.changed.asObservable();

  /** What was played is only reset after a question; a task can be ticked off again at once. */
  update(
    action: ProgressAction,
    content: { id: number; contentType: ContentType },
    moduleId: number,
  ): Observable<unknown> {
    return action === 'complete'
      ? this.complete(content.id, moduleId)
      : this.reset(content.id, moduleId, content.contentType !== 'MANUAL_TASK');
  }

  /** Perhaps it is done, and only the answer to the first try was lost: a second one would count too. */
  private complete(contentId: number, moduleId: number): Observable<unknown> {
    return this.rowActions
      .run({
        once: `complete content ${contentId}`,
        request: () =>
          this.api.getQuizPlayDetailsUsingGET(contentId, moduleId).pipe(
            switchMap(details => {
              if (details.playStatus === 'START') {
                return this.api
                  .completeProgressUsingPOST(contentId, moduleId)
                  .pipe(
                    tap({ error: (failure: HttpErrorResponse) => this.failures.set(contentId, failure) }),
                  );
              }
              const failure = this.failures.get(contentId);
              if (failure) {
                this.outcomes.noteDone(failure);
              }
              return of(details);
            }),
          ),
      })
      .pipe(switchMap(answer => this.announce(answer, contentId, moduleId)));
  }

  private reset(contentId: number, moduleId: number, asksFirst: boolean): Observable<unknown> {
    return this.rowActions
      .run({
        once: `reset content ${contentId}`,
        confirmLoss: asksFirst
          ? {
              title: 'reset_progress',
              message: 'reset_learning_content_progress_message',
              primaryButtonText: 'reset',
              secondaryButtonText: 'not_now',
            }
          : undefined,
        request: () => this.api.resetProgressUsingPOST(contentId, moduleId),
        success: 'progress_has_been_reset_successfully',
      })
      .pipe(
        tap(() => this.forgetNarration(contentId)),
        switchMap(answer => this.announce(answer, contentId, moduleId)),
      );
  }

  private announce(
    answer: QuizPlayDetailsDTO | null,
    contentId: number,
    moduleId: number,
  ): Observable<unknown> {
    this.bus.emit({ type: 'REFRESH_SIDENAV_CONTENT' });
    // An empty answer means that it worked, too.
    const details = answer
      ? of(answer)
      : this.api.getQuizPlayDetailsUsingGET(contentId, moduleId).pipe(catchError(() => EMPTY));
    return details.pipe(tap(state => this.changed.next(state)));
  }

  private forgetNarration(contentId: number): void {
    const { companyId = '', username = '' } = this.user();
    const account = { companyId, username };
    this.storage.getAccountData(account).subscribe({
      next: data =>
        this.storage.setAccountData(account, {
          audioSettings: (data?.audioSettings ?? []).filter(([id]) => id !== contentId),
        }),
      // The reset has worked all the same; the narrator only goes on where it was.
      error: () => undefined,
    });
  }
}
