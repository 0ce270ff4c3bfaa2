/*
 * Declares the endpoints for playing learning content: fetching a playable lot, responding to it,
 * ending a play, and handling progress and learning time. `content` puts the content's id into the
 * path and `level` adds the lot's id where one is addressed. Entries differ in whether a module
 * must be named: reading details and responding accept none, while terminating, completing and
 * resetting insist on one.
 */
import { GET, POST, paging } from '../core/operation';
import { LeaderboardEntry } from '../model/leaderboard-entry';
import { LearningTimeDTO } from '../model/learning-time-dto';
import { LearningTimeTrackerDTO } from '../model/learning-time-tracker-dto';
import { LotDetailsDTO } from '../model/lot-details-dto';
import { LotResponseResultDTO } from '../model/lot-response-result-dto';
import { LtiLaunchDTO } from '../model/lti-launch-dto';
import { PlayableLot } from '../model/playable-lot';
import { QuizPlayDetailsDTO } from '../model/quiz-play-details-dto';
import { ResponseLotListDTO } from '../model/response-lot-list-dto';
import { UserProfileDTO } from '../model/user-profile-dto';

const content = (appId: number) => ({ path: { appId } });
const level = (lotId: number) => ({ path: { lotId } });
/**
 * With no module given, the key is still there and holds undefined.
 */
const inAnyModule = (moduleId?: number) => ({ query: { moduleId } });
/**
 * Sends the same query as `inAnyModule`, but also lists the id under `required` and drops the `?`,
 * so the compiler refuses a call without it.
 */
const inModule = (moduleId: number) => ({ required: { moduleId }, query: { moduleId } });

/**
 * The order of the builders matters to callers. For the next playable lot the opponent stands
 * before the module, and as both are optional numbers, swapping them would still compile. The
 * opponents list is unusual in placing its filter after the paging arguments. Reading and tracking
 * learning time share the path `/rest/apps/track` and differ by verb.
 */
export const quizLogicOperations = {
  getQuizPlayDetailsUsingGET: GET<QuizPlayDetailsDTO>()(
    '/rest/apps/{appId}/quiz_details',
    content,
    inAnyModule,
  ),
  getNextPlayableLotUsingGET: GET<PlayableLot>()(
    '/rest/apps/{appId}/play',
    content,
    (opponentId?: number) => ({ query: { opponentId } }),
    inAnyModule,
  ),
  getNextPlayableLotForRoleplayChatbotUsingPOST: POST<PlayableLot>()(
    '/rest/apps/{appId}/roleplay_chatbot/play',
    content,
    inModule,
    (parameters?: { parameterValues: { name: string; value: string }[] }) => ({
      optionalBody: { parameters },
    }),
  ),
  getLotListUsingGET: GET<unknown[]>()('/rest/apps/{appId}/lot/response_lot_list', content, paging),
  getLotDetailsUsingGET: GET<LotDetailsDTO>()('/rest/apps/{appId}/lot/{lotId}/details', content, level),
  respondLotUsingPOST: POST<LotResponseResultDTO>()(
    '/rest/apps/{appId}/lot/{lotId}/respond',
    content,
    level,
    (responseLotListDTO: ResponseLotListDTO) => ({ body: { responseLotListDTO } }),
    inAnyModule,
  ),
  terminateQuizPlayUsingPOST: POST()('/rest/apps/{appId}/terminate', content, inModule),
  completeProgressUsingPOST: POST<QuizPlayDetailsDTO>()(
    '/rest/apps/{appId}/progress/complete',
    content,
    inModule,
  ),
  resetProgressUsingPOST: POST<QuizPlayDetailsDTO>()('/rest/apps/{appId}/progress/reset', content, inModule),
  getLeaderBoardUsingGET: GET<LeaderboardEntry[]>()('/rest/apps/{appId}/leaderboard', content),
  getOpponentsUsingGET: GET<(UserProfileDTO & { points: number })[]>()(
    '/rest/apps/{appId}/opponents',
    content,
    paging,
    (filter?: string) => ({ query: { filter } }),
  ),
  getLtiLaunchUsingGET: GET<LtiLaunchDTO>()('/rest/apps/{appId}/lti/launch', content),
  /** Asked for as "text/html" it leads to the page; callers need only the address where it ends. */
  printHtmlContentUsingGET: GET<string>({ produces: ['application/json', 'text/html'] })(
    '/rest/apps/{appId}/print',
    content,
  ),
  /** Both days as yyyy-MM-dd. */
  getLearningTimeUsingGET: GET<LearningTimeDTO>()('/rest/apps/track', (from: string, to: string) => ({
    required: { from, to },
    query: { from, to },
  })),
  trackLearningUsingPOST: POST()('/rest/apps/track', (learningTimeTrackerDTO: LearningTimeTrackerDTO) => ({
    body: { learningTimeTrackerDTO },
  })),
};
