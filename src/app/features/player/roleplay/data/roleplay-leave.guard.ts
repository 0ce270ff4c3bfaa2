/*
 * Decides whether the learner may leave a conversation, letting some navigations pass at once and
 * putting the exit question for the rest.
 */
import { inject } from '@angular/core';
import { CanDeactivateFn, Router } from '@angular/router';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { firstValueFrom, map } from 'rxjs';
import { Departure, isReload } from '../../play/data/departure';
import { mayExit } from '../../play/data/exit-question';
import type { RoleplayChatbotComponent } from '../pages/roleplay-chatbot.component';

/** Asks before a conversation is left, and tells the server that its play ends. */
export const RoleplayLeaveGuard: CanDeactivateFn<RoleplayChatbotComponent> = (
  page,
  _route,
  current,
  next,
) => {
  // Services are injected before the callbacks run, since those may run outside the injection
  // context.
  const api = inject(QuizLogicApiService);
  const isBypassed = inject(Router).currentNavigation()?.extras.state?.['bypassGuard'];
  // Without a channel no session has started, so there is nothing to ask about or to end.
  if (next.url === current.url || isReload(next) || isBypassed || !page.session.channelId()) {
    return true;
  }
  const { contentId, moduleId } = page.content();
  const dialogs = inject(DialogService);
  // Any answer of the server counts as true, whatever its body holds.
  return inject(Departure).decide(() =>
    mayExit(dialogs, page.session.exitQuestion(), () =>
      firstValueFrom(api.terminateQuizPlayUsingPOST(contentId, moduleId).pipe(map(() => true))),
    ),
  );
};
