import { inject } from '@angular/core';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { buildContentUrl } from '../../data/content-url';
import { RoleplaySession } from '../../roleplay/data/roleplay-session';
import { QuizPlayService } from './quiz-play.service';

/** The conversation of a roleplay that is played on the play page. */
export function playPageSession(): RoleplaySession {
  const play = inject(QuizPlayService);
  const history = inject(LearnersRouteHistoryService);
  const channelId = () => play.level.value()?.logic.lot.rolePlayChatChannelId;
  const contentId = () => play.details().quizId;
  return new RoleplaySession({
    channelId,
    contentId,
    moduleId: play.moduleId,
    // Another query makes the route load its details again, and with them a new conversation.
    restart: () =>
      history.replaceUrl(`${buildContentUrl(contentId(), play.moduleId())}/play`, {
        queryParams: { restartSession: channelId() },
        state: { bypassQuizGuard: true },
        onSameUrlNavigation: 'reload',
        skipLocationChange: true,
      }),
  });
}
